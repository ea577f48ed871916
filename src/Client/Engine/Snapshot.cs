using Microsoft.Xna.Framework.Graphics;

namespace Engine;

/// <summary>Turns a node and all that it holds into one picture, which can then be cut, tinted or greyed as a whole.</summary>
public static class Snapshot
{
    extension(Node node)
    {
        /// <summary>The node as it is now, in so many pixels for each of its units: in its colours, and without them.</summary>
        public (Image Colored, Image Grey) Pictures(float scale)
        {
            var (width, height) = ((int)(node.Width * scale), (int)(node.Height * scale));
            if (node.Stage is not { Device: { } device } stage) return (new(new(0, 0, width, height)), new(new(0, 0, width, height)));
            var canvas = stage.Sketch;
            using var target = new RenderTarget2D(device, width, height);
            device.SetRenderTarget(target);
            device.Clear(Color.Transparent);
            canvas.Begin(new(width, height));
            Matrix3x2.Invert(node.Matrix, out var back);
            canvas.Transform = back * Matrix3x2.CreateScale(scale);
            node.Render(canvas);
            canvas.End();
            device.SetRenderTarget(null);
            var picture = BlueFirst.Read(target);
            return (Image.Of(Texture.Of(device, picture)), Image.Of(Texture.Of(device, Grey(picture))));
        }
    }

    private static Pixmap Grey(Pixmap picture)
    {
        var pixels = picture.Pixels.AsSpan().ToArray();
        for (var i = 0; i < pixels.Length; i += 4)
            pixels[i] = pixels[i + 1] = pixels[i + 2] = (byte)((pixels[i] * 29 + pixels[i + 1] * 150 + pixels[i + 2] * 77) >> 8);
        return picture with { Pixels = pixels };
    }
}
