using Microsoft.Xna.Framework.Graphics;

namespace Engine;

/// <summary>Turns a node and all that it holds into one picture, which can then be cut or greyed as a whole.</summary>
public static class Snapshot
{
    extension(Node node)
    {
        /// <summary>The node as it is now, in so many pixels for each of its units. Whoever shows it disposes of its texture.</summary>
        public Image Picture(float scale)
        {
            var (width, height) = ((int)(node.Width * scale), (int)(node.Height * scale));
            if (node.Stage is not { Device: { } device, Canvas: { } canvas }) return new(new(0, 0, width, height));
            var target = new RenderTarget2D(device, width, height);
            device.SetRenderTarget(target);
            device.Clear(Color.Transparent);
            Matrix3x2.Invert(node.Matrix, out var back);
            canvas.Sketch(new(width, height), back * Matrix3x2.CreateScale(scale), node.Render);
            device.SetRenderTarget(null);
            return Image.Of(new Texture(target));
        }
    }
}
