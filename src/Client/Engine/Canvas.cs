using Microsoft.Xna.Framework.Graphics;

namespace Engine;

/// <summary>
/// Collects the quads of a picture and draws them in few batches: a quad joins an earlier batch of its texture
/// when nothing that came between lies in its place.
/// What is drawn is in the units of the node that draws.
/// </summary>
public sealed class Canvas : IDisposable
{
    private const int MostQuads = 4096;
    private const int Fields = 128;
    /// <summary>In pixels.</summary>
    private const float Part = 90;
    private const int FewParts = 9, MostParts = 12;
    /// <summary>Without a graphics card, longer runs of triangles are parted between the two of a quad, which then costs several times as much.</summary>
    private const int MostAtOnce = 340;
    private static readonly RasterizerState Scissored = new() { CullMode = CullMode.None, ScissorTestEnable = true };

    private readonly GraphicsDevice _device;
    private readonly MainLoop _loop;
    private readonly Shaders _shaders;
    private readonly VertexPositionColorTexture[] _vertices = new VertexPositionColorTexture[MostQuads * 4];
    private readonly DynamicVertexBuffer _buffer;
    private readonly DynamicIndexBuffer _indices;
    private readonly ushort[] _order = new ushort[MostQuads * 6];
    private readonly ushort[] _next = new ushort[MostQuads];
    private readonly Rect[] _places = new Rect[MostQuads];
    private readonly List<Batch> _batches = [];
    private readonly Slices _slices = new();
    /// <summary>The latest batch that drew on each field of the window.</summary>
    private readonly int[] _latest = new int[Fields * Fields];
    private readonly List<(Look Look, int Start, int Triangles)> _runs = [];
    private readonly Cover[] _covers = new Cover[MostParts * MostParts];
    private Rect _window;
    private int _quads;
    private bool _isTorn;

    public Canvas(GraphicsDevice device, MainLoop loop)
    {
        (_device, _loop) = (device, loop);
        _shaders = new(device);
        _buffer = new(device, VertexPositionColorTexture.VertexDeclaration, _vertices.Length, BufferUsage.WriteOnly);
        _indices = new(device, IndexElementSize.SixteenBits, MostQuads * 6, BufferUsage.WriteOnly);
    }

    /// <summary>From the drawing node's units to the window's pixels.</summary>
    public Matrix3x2 Transform { get; internal set; }
    public float Alpha { get; internal set; }
    /// <summary>In the window's pixels.</summary>
    internal Rect Clip { get; set; }
    /// <summary>Draw calls of the last picture.</summary>
    public int Batches { get; private set; }

    /// <summary>Tells what need not be drawn, because it is still there from the last picture.</summary>
    internal Changes? Changes { get; set; }

    internal void Begin(Vector2 window)
    {
        (Transform, Alpha, Batches) = (Matrix3x2.Identity, 1, 0);
        Clip = _window = new(default, window);
        _shaders.Fit(window);
        _device.DepthStencilState = DepthStencilState.None;
        _device.SamplerStates[0] = SamplerState.LinearClamp;
        _device.RasterizerState = Scissored;
    }

    internal void End()
    {
        Note();
        var changed = Changes?.Take();
        Paint(changed == null || _isTorn ? [_window] : changed);
        _isTorn = false;
    }

    /// <summary>Draws something beside the window's picture, between two of those.</summary>
    internal void Sketch(Vector2 size, Matrix3x2 transform, Action<Canvas> draw)
    {
        var changes = Changes;
        Changes = null;
        Begin(size);
        Transform = transform;
        draw(this);
        End();
        Changes = changes;
    }

    public void Fill(Rect area, Color color) => Fill(area, color, color);

    /// <summary>Fills from one colour at the top to another at the bottom.</summary>
    public void Fill(Rect area, Color top, Color bottom)
    {
        var (above, below) = (Premultiplied(top), Premultiplied(bottom));
        Quad(new(null, Shade.Color, IsOpaque(above, below), default), area, default, default, above, below);
    }

    /// <summary>What is drawn adds its colours to what is there, instead of covering it.</summary>
    public bool IsLight { get; set; }

    /// <summary>Pictures are drawn without their colours.</summary>
    public bool IsGrey { get; set; }

    public void Draw(Image image, Rect area, Color color) => Draw(image, area, image.Area, color);

    /// <summary>Draws a part of a picture, given in the pixels of its texture.</summary>
    public void Draw(Image image, Rect area, Rect part, Color color)
    {
        var tint = Premultiplied(color);
        if (image.Texture is not { } texture) _loop.Post(Want, image);
        else if (image.Borders is { } borders)
        {
            foreach (var (place, source, isMiddle) in _slices.Cut(area, part, borders)) Quad(texture, place, source, tint, 1, isMiddle ? image.Cover : Cover.Part);
        }
        else
        {
            var shrink = Math.Max(part.Width / area.Width, part.Height / area.Height);
            if (image.Cover == Cover.Part) DrawInParts(texture, area, part, tint, shrink);
            else Quad(texture, area, part, tint, shrink, image.Cover);
        }
    }

    /// <summary>Many large pictures hide what lies behind their middle, or show nothing there: that need not be mixed.</summary>
    private void DrawInParts(Texture texture, Rect area, Rect source, Color tint, float shrink)
    {
        var size = area.Transform(Transform).Size / Part;
        var (columns, rows) = (Math.Clamp((int)size.X, 1, MostParts), Math.Clamp((int)size.Y, 1, MostParts));
        var scale = source.Size / area.Size;
        var covers = _covers.AsSpan(0, columns * rows);
        for (var i = 0; i < covers.Length; i++) covers[i] = columns * rows < FewParts ? Cover.Part : CoverOf(i % columns, i / columns);
        if (covers.Count(Cover.Part) * 4 > covers.Length * 3)
        {
            Quad(texture, area, source, tint, shrink, Cover.Part);
            return;
        }
        for (var row = 0; row < rows; row++)
            for (int column = 0, end; column < columns; column = end)
            {
                var cover = covers[row * columns + column];
                for (end = column + 1; end < columns && covers[row * columns + end] == cover;) end++;
                Vector2 from = Edge(column, row), part = Edge(end, row + 1) - from;
                Quad(texture, new(area.Position + from, part), new(source.Position + from * scale, part * scale), tint, shrink, cover);
            }

        Cover CoverOf(int column, int row)
        {
            Vector2 from = Edge(column, row), to = Edge(column + 1, row + 1);
            // What lies just beyond the edge shines through.
            return texture.CoverOf(new Rect(source.Position + from * scale, (to - from) * scale).Grow(1));
        }

        // Whole numbers, so that two neighbours have the very same edge.
        Vector2 Edge(int column, int row) => new(
            column == columns ? area.Width : MathF.Round(area.Width * column / columns),
            row == rows ? area.Height : MathF.Round(area.Height * row / rows));
    }

    /// <summary>Draws a quad that was made before, moved by a matrix from its own units to the window's pixels.</summary>
    internal void Quad(in GlyphQuad quad, in Matrix3x2 matrix, Color tint)
    {
        var at = Reserve(new(quad.Texture, Shade.TintedPicture, false, default), quad.Area.Transform(matrix));
        if (at < 0) return;
        Corner(at, quad.Area.Position, quad.From, matrix, tint);
        Corner(at + 1, new(quad.Area.Right, quad.Area.Y), new(quad.To.X, quad.From.Y), matrix, tint);
        Corner(at + 2, new(quad.Area.X, quad.Area.Bottom), new(quad.From.X, quad.To.Y), matrix, tint);
        Corner(at + 3, new(quad.Area.Right, quad.Area.Bottom), quad.To, matrix, tint);
    }

    internal Color Premultiplied(Color color)
    {
        var alpha = color.A / 255f * Alpha;
        return new Color(color.R / 255f * alpha, color.G / 255f * alpha, color.B / 255f * alpha, IsLight ? 0 : alpha);
    }

    /// <param name="shrink">How many of the texture's pixels share one of the drawing node's units.</param>
    private void Quad(Texture texture, Rect area, Rect source, Color tint, float shrink, Cover cover)
    {
        if (cover == Cover.None) return;
        var scale = MathF.Sqrt(MathF.Abs(Transform.GetDeterminant()));
        Vector2 from = source.Position / texture.Size, to = from + source.Size / texture.Size;
        var shade = IsGrey ? Shade.GreyPicture : tint == Color.White ? Shade.Picture : Shade.TintedPicture;
        Quad(new(texture.For(shrink / scale), shade, cover == Cover.All && IsOpaque(tint, tint), default), area, from, to, tint, tint);
    }

    private void Quad(Look look, Rect area, Vector2 from, Vector2 to, Color top, Color bottom)
    {
        var at = Reserve(look, area.Transform(Transform));
        if (at < 0) return;
        Corner(at, area.Position, from, Transform, top);
        Corner(at + 1, new(area.Right, area.Y), new(to.X, from.Y), Transform, top);
        Corner(at + 2, new(area.X, area.Bottom), new(from.X, to.Y), Transform, bottom);
        Corner(at + 3, new(area.Right, area.Bottom), to, Transform, bottom);
    }

    /// <summary>Not while drawing: what a picture's coming leads to belongs into the loop.</summary>
    private static void Want(object? image) => ((Image)image!).Want();

    private static bool IsOpaque(Color top, Color bottom) => top.A == 255 && bottom.A == 255;

    /// <summary>Room for one quad, or -1 when nothing of it would be seen.</summary>
    private int Reserve(Look look, Rect pixels)
    {
        if (Clip.Intersect(pixels) is not { Width: > 0, Height: > 0 } seen) return -1;
        if (_quads == MostQuads) Flush();
        _places[_quads] = seen;
        // Only what crosses the edge of its clip needs the scissors.
        var batch = Join(look with { Scissor = seen == pixels ? _window : Clip }, seen);
        if (batch.Last >= 0) _next[batch.Last] = (ushort)_quads;
        else batch.First = _quads;
        batch.Last = _quads;
        batch.Count++;
        return _quads++ * 4;
    }

    private Batch Join(Look look, Rect place)
    {
        var field = _window.Size / Fields;
        var (left, right) = ((int)(place.X / field.X), Math.Min(Fields - 1, (int)(place.Right / field.X)));
        var (top, bottom) = ((int)(place.Y / field.Y), Math.Min(Fields - 1, (int)(place.Bottom / field.Y)));
        var below = 0;
        for (var y = top; y <= bottom; y++)
            foreach (var latest in _latest.AsSpan(y * Fields + left, right - left + 1)) below = Math.Max(below, latest);

        var at = _batches.Count - 1;
        while (at >= below && _batches[at].Look != look) at--;
        if (at < below)
        {
            at = _batches.Count;
            _batches.Add(new(look));
        }
        for (var y = top; y <= bottom; y++) _latest.AsSpan(y * Fields + left, right - left + 1).Fill(at);
        return _batches[at];
    }

    private void Corner(int at, Vector2 position, Vector2 source, in Matrix3x2 matrix, Color color)
    {
        var pixel = Vector2.Transform(position, matrix);
        ref var vertex = ref _vertices[at];
        vertex.Position = new(pixel.X, pixel.Y, 0);
        vertex.TextureCoordinate = new(source.X, source.Y);
        vertex.Color = color;
    }

    /// <summary>Makes room in the middle of a picture. What follows may lie over it, so all of this picture has to be drawn.</summary>
    private void Flush()
    {
        _isTorn = true;
        Note();
        Paint([_window]);
    }

    private void Note()
    {
        if (Changes is not { } changes) return;
        foreach (var batch in _batches)
            for (int i = 0, quad = batch.First, look = batch.Look.GetHashCode(); i < batch.Count; i++, quad = _next[quad])
                changes.Add(_places[quad], Changes.Key<VertexPositionColorTexture>(_vertices.AsSpan(quad * 4, 4), look));
    }

    private void Paint(IReadOnlyList<Rect> areas)
    {
        if (_quads > 0 && areas.Count > 0)
        {
            _buffer.SetData(_vertices, 0, _quads * 4, SetDataOptions.Discard);
            _device.SetVertexBuffer(_buffer);
            _device.Indices = _indices;
            foreach (var area in areas) Paint(area);
        }
        _batches.Clear();
        Array.Clear(_latest);
        _quads = 0;
    }

    private void Paint(Rect area)
    {
        _runs.Clear();
        var count = 0;
        foreach (var batch in _batches)
        {
            var start = count;
            for (int i = 0, quad = batch.First; i < batch.Count; i++, quad = _next[quad])
            {
                if (!_places[quad].Meets(area)) continue;
                var corner = quad * 4;
                (_order[count], _order[count + 1], _order[count + 2]) = ((ushort)corner, (ushort)(corner + 1), (ushort)(corner + 2));
                (_order[count + 3], _order[count + 4], _order[count + 5]) = ((ushort)(corner + 2), (ushort)(corner + 1), (ushort)(corner + 3));
                count += 6;
            }
            if (count > start) _runs.Add((batch.Look, start, (count - start) / 3));
        }
        if (count == 0) return;
        _indices.SetData(_order, 0, count, SetDataOptions.Discard);
        foreach (var ((texture, shade, isOpaque, clip), start, triangles) in _runs)
        {
            var scissor = clip.Intersect(area);
            _device.ScissorRectangle = new((int)MathF.Round(scissor.X), (int)MathF.Round(scissor.Y), (int)MathF.Round(scissor.Width), (int)MathF.Round(scissor.Height));
            _shaders.Use(shade);
            if (texture != null) _device.Textures[0] = texture;
            _device.BlendState = isOpaque ? BlendState.Opaque : BlendState.AlphaBlend;
            for (var done = 0; done < triangles; done += MostAtOnce)
                _device.DrawIndexedPrimitives(PrimitiveType.TriangleList, 0, start + done * 3, Math.Min(MostAtOnce, triangles - done));
        }
        Batches += _runs.Count;
    }

    /// <summary>Has the driver meet all kinds of drawing before they are needed.</summary>
    internal Task Rehearse() => _shaders.Rehearse(this, _loop);

    /// <summary>Draws something that nobody sees, on the window or beside it.</summary>
    internal void Try(RenderTarget2D? target, Texture2D? texture, Shade shade, bool isOpaque)
    {
        var besideThePixelsMiddle = new Rect(0.7f, 0.7f, 0.1f, 0.1f);
        _device.SetRenderTarget(target);
        Sketch(Vector2.One, Matrix3x2.Identity, _ => Quad(new(texture, shade, isOpaque, default), besideThePixelsMiddle, Vector2.Zero, Vector2.One, default, default));
        _device.SetRenderTarget(null);
    }

    public void Dispose()
    {
        _shaders.Dispose();
        _buffer.Dispose();
        _indices.Dispose();
    }

    /// <summary>What the quads of one batch have in common.</summary>
    private readonly record struct Look(Texture2D? Texture, Shade Shade, bool IsOpaque, Rect Scissor);

    private sealed class Batch(Look look)
    {
        public readonly Look Look = look;
        public int First, Last = -1, Count;
    }
}
