using FontStashSharp;
using FontStashSharp.Interfaces;
using Microsoft.Xna.Framework.Graphics;

namespace Engine;

/// <summary>A glyph, or any part of a texture, with its place in the text.</summary>
internal readonly record struct GlyphQuad(Texture2D Texture, Rect Area, Vector2 From, Vector2 To);

/// <summary>Anything that shows a short text or a number.</summary>
public interface ILabel
{
    string Value { get; set; }
}

/// <summary>
/// Text in the house's hand. It takes the size it needs; with a <see cref="Wrap"/> it breaks into lines,
/// with a <see cref="Fit"/> it shrinks until it is narrow enough.
/// </summary>
public class Text : Node, ILabel
{
    private const float LineSpace = 1.35f;

    private readonly GlyphRun _run = new();
    private string[] _lines = [];
    private float _pixels, _shrink = 1, _lastScale;

    public Text(string text = "", float size = 28, Color? color = null)
    {
        Value = text;
        FontSize = size;
        Color = color ?? Palette.Paper;
    }

    public string Value { get; set => Change(ref field, value); }
    public float FontSize { get; set => Change(ref field, value); }
    public Face Face { get; set => Change(ref field, value); }
    /// <summary>The width at which lines break; 0 for never.</summary>
    public float Wrap { get; set => Change(ref field, value); }
    /// <summary>The greatest width; wider text is drawn smaller. 0 for any.</summary>
    public float Fit { get; set => Change(ref field, value); }
    /// <summary>Where shorter lines stand: 0 left, 0.5 in the middle, 1 right.</summary>
    public float Align { get; set => Change(ref field, value); }
    public float StrokeWidth { get; set => Change(ref field, value); }
    public Color StrokeColor { get; set => Set(ref field, value); } = Palette.Ink;

    protected override void Entered() => Measure();

    private void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        if (Stage != null) Measure();
    }

    /// <summary>The width of a piece of text in this text's font.</summary>
    public float WidthOf(string text) => Stage!.Fonts.Get(Face, FontSize).MeasureString(text).X * FontSize / MathF.Round(FontSize);

    /// <summary>Makes wrapped text smaller until it is low enough, but never too small to be read.</summary>
    public Text Shrink(float height)
    {
        while (Height > height && FontSize > 16) FontSize--;
        return this;
    }

    private void Measure()
    {
        _lines = Wrap > 0 ? [.. Value.Split('\n').SelectMany(line => LineBreaker.Break(line, Wrap, WidthOf))] : Value.Split('\n');
        var width = _lines.Max(WidthOf);
        _shrink = Fit > 0 && width > Fit ? Fit / width : 1;
        Size = new Vector2(Wrap > 0 && Align > 0 ? Wrap : width, _lines.Length * FontSize * LineSpace) * _shrink;
        _pixels = 0;
        Redraw();
    }

    protected override void Draw(Canvas canvas)
    {
        if (Value.Length == 0) return;
        var transform = canvas.Transform;
        var scale = MathF.Sqrt(MathF.Abs(transform.GetDeterminant()));
        if (scale == 0) return;
        var size = FontSize * _shrink;
        if (_pixels == 0 || MathF.Round(size * scale) != MathF.Round(size * _pixels))
        {
            // While the text grows or shrinks its old glyphs are stretched; once it rests it gets sharp ones.
            if (_pixels == 0 || scale == _lastScale) Render(size, _pixels = scale);
            else Redraw();
        }
        _lastScale = scale;
        var matrix = Matrix3x2.CreateScale(1 / _pixels) * transform;
        if (transform.M12 == 0 && transform.M21 == 0 && MathF.Abs(matrix.M11 - 1) < 0.01f)
            matrix = Matrix3x2.CreateTranslation(MathF.Round(matrix.M31), MathF.Round(matrix.M32));
        _run.Draw(canvas, matrix, Color, StrokeColor);
    }

    private void Render(float size, float scale)
    {
        var font = Stage!.Fonts.Get(Face, size * scale);
        var height = size * LineSpace * scale;
        _run.Clear(Stage.Device!);
        for (var i = 0; i < _lines.Length; i++)
        {
            var line = _lines[i];
            if (line.Length == 0) continue;
            var x = Align == 0 ? 0 : (Width * scale - font.MeasureString(line).X) * Align;
            var at = new Microsoft.Xna.Framework.Vector2(MathF.Round(x), MathF.Round(i * height + (height - font.LineHeight) / 2));
            if (StrokeWidth > 0)
            {
                _run.Stroke = true;
                var width = Math.Max(1, (int)MathF.Round(StrokeWidth * scale));
                font.DrawText(_run, line, at - new Microsoft.Xna.Framework.Vector2(width), Color.White, effect: FontSystemEffect.Stroked, effectAmount: width);
            }
            _run.Stroke = false;
            font.DrawText(_run, line, at, Color.White);
        }
    }

    /// <summary>The glyphs of a text, laid out once and drawn many times.</summary>
    private sealed class GlyphRun : IFontStashRenderer2
    {
        private readonly List<GlyphQuad> _strokes = [], _glyphs = [];

        public bool Stroke { get; set; }
        public GraphicsDevice GraphicsDevice { get; private set; } = null!;

        public void Clear(GraphicsDevice device)
        {
            GraphicsDevice = device;
            _strokes.Clear();
            _glyphs.Clear();
        }

        public void DrawQuad(Texture2D texture, ref VertexPositionColorTexture topLeft, ref VertexPositionColorTexture topRight,
            ref VertexPositionColorTexture bottomLeft, ref VertexPositionColorTexture bottomRight)
        {
            var (from, to) = (topLeft.Position, bottomRight.Position);
            (Stroke ? _strokes : _glyphs).Add(new(texture, new(from.X, from.Y, to.X - from.X, to.Y - from.Y),
                topLeft.TextureCoordinate.ToNumerics(), bottomRight.TextureCoordinate.ToNumerics()));
        }

        public void Draw(Canvas canvas, in Matrix3x2 matrix, Color color, Color stroke)
        {
            Draw(canvas, _strokes, matrix, canvas.Premultiplied(stroke));
            Draw(canvas, _glyphs, matrix, canvas.Premultiplied(color));
        }

        private static void Draw(Canvas canvas, List<GlyphQuad> quads, in Matrix3x2 matrix, Color color)
        {
            foreach (var quad in quads) canvas.Quad(quad.Texture, quad, matrix, color);
        }
    }
}

/// <summary>Breaks a line as Japanese is set: nearly anywhere, but never before a closing mark or inside a foreign word.</summary>
public static class LineBreaker
{
    private const string NeverFirst = "、。，．・：；！？」』）］｝〉》】〕ー～…‥々ゝゞぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶ,.!?:;)]}%";
    private const string NeverLast = "＋－+「『（［｛〈《【〔([{";
    /// <summary>A new word follows these, while other hiragana may stand in the middle of one: 立ち向かう.</summary>
    private const string Particles = "はがをにへとでもの";

    public static IEnumerable<string> Break(string line, float width, Func<string, float> measure)
    {
        // Signs measured one by one are a little wider than together.
        if (measure(line) <= width)
        {
            yield return line;
            yield break;
        }
        var (start, fits, used) = (0, 0, 0f);
        for (var i = 0; i < line.Length; i++)
        {
            if (i > start && CanBreak(line[i - 1], line[i])) fits = i;
            used += measure(char.IsSurrogatePair(line, i) ? line.Substring(i, 2) : line[i].ToString());
            if (char.IsHighSurrogate(line[i])) i++;
            if (used <= width || i == start) continue;
            var end = fits > start ? fits : i;
            if (line.Length - end < 3) end = WordBefore(line, start, end);
            yield return line[start..end].TrimEnd();
            start = end;
            while (start < line.Length && line[start] == ' ') start++;
            (fits, used) = (start, start <= i ? measure(line[start..(i + 1)]) : 0);
        }
        yield return line[start..];
    }

    /// <summary>The end of a word isn't left alone on the last line: where the word begins is a better place.</summary>
    private static int WordBefore(string line, int start, int end)
    {
        for (var i = end - 1; i > (start + end) / 2; i--)
            if (Particles.Contains(line[i - 1]) && !IsHiragana(line[i]) && CanBreak(line[i - 1], line[i])) return i;
        return end;
    }

    private static bool IsHiragana(char c) => c is >= 'ぁ' and <= 'ゟ';

    private static bool CanBreak(char before, char after) =>
        !NeverFirst.Contains(after) && !NeverLast.Contains(before) && (before == ' ' || IsWide(before) || IsWide(after));

    private static bool IsWide(char c) => c >= 0x2E80;
}
