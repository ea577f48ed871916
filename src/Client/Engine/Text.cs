using System.Globalization;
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
            foreach (var quad in quads) canvas.Quad(quad, matrix, color);
        }
    }
}

/// <summary>
/// Breaks a line as Japanese is set: nearly anywhere, but never before a closing mark or inside a foreign word.
/// Of all the ways that take the fewest lines it finds the one that reads best.
/// </summary>
public static class LineBreaker
{
    private const string Opening = "「『（［｛〈《【〔([{";
    private const string NeverFirst = " 　、。，．・：；！？」』）］｝〉》】〕ー～…‥々ゝゞぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶ,.!?:;)]}%";
    private const string NeverLast = "＋－+" + Opening;
    /// <summary>A phrase often goes on after these: 立ち向かう, お手本, 「虎」と. Other hiragana end one before a new word.</summary>
    private const string Joining = "いきぎしちびみりえけげせねべめれおご」』）";

    /// <summary>What a forbidden place costs, and each line. A phrase cut in two, an empty line, or a sign or two left alone cost 1.</summary>
    private const double Forbidden = 1e6, OneMore = 1e3;

    public static IEnumerable<string> Break(string line, float width, Func<string, float> measure)
    {
        // Signs measured one by one are a little wider than together.
        if (measure(line) <= width) return [line];
        int[] places = [.. StringInfo.ParseCombiningCharacters(line), line.Length];
        var widths = new float[places.Length];
        // The best way to each place: its price, and where its last line begins.
        var ways = new (double Price, int Start)[places.Length];
        for (var end = 1; end < places.Length; end++)
        {
            var (at, used) = (places[end], 0f);
            widths[end - 1] = measure(line[places[end - 1]..at]);
            ways[end].Price = double.PositiveInfinity;
            var price = OneMore + (at < line.Length ? PriceOf(line[at - 1], line[at]) : 0);
            for (var start = end - 1; start >= 0; start--)
            {
                // Blanks at the end of a line need no room.
                if (used > 0 || !char.IsWhiteSpace(line[places[start]])) used += widths[start];
                if (used > width && start < end - 1) break;
                // The last line may be short.
                var empty = at < line.Length ? 1 - used / width : end - start < 3 ? 1 : 0;
                var whole = ways[start].Price + price + empty * empty;
                if (whole < ways[end].Price) ways[end] = (whole, start);
            }
        }
        var lines = new Stack<string>();
        for (var end = places.Length - 1; end > 0; end = ways[end].Start) lines.Push(line[places[ways[end].Start]..places[end]].TrimEnd());
        return lines;
    }

    private static double PriceOf(char before, char after) => !CanBreak(before, after) ? Forbidden : IsBetweenPhrases(before, after) ? 0 : 1;

    private static bool CanBreak(char before, char after) =>
        !NeverFirst.Contains(after) && !NeverLast.Contains(before) && (before == ' ' || IsWide(before) || IsWide(after));

    private static bool IsBetweenPhrases(char before, char after) =>
        Opening.Contains(after) || !Joining.Contains(before) && (IsHiragana(before) ? !IsHiragana(after) : !char.IsLetterOrDigit(before));

    private static bool IsWide(char c) => c >= 0x2E80;

    private static bool IsHiragana(char c) => c is >= 'ぁ' and <= 'ゟ';
}
