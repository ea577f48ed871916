using System.Globalization;
using System.IO.MemoryMappedFiles;
using System.Text;
using FontStashSharp.Interfaces;
using static StbTrueTypeSharp.StbTrueType;

namespace Engine;

/// <summary>A font of this machine. The system reads only what is used of it: Japanese fonts have megabytes of characters that no text needs.</summary>
internal sealed unsafe class FontFile : IFontSource
{
    private readonly Lazy<stbtt_fontinfo> _font;
    private MemoryMappedViewAccessor? _content;

    public FontFile(string path) => _font = new(() => Open(path));

    /// <summary>Some fonts claim characters for which they have no outline; another font shall draw these.</summary>
    public int? GetGlyphId(int codepoint) =>
        stbtt_FindGlyphIndex(_font.Value, codepoint) is not 0 and var glyph && (stbtt_IsGlyphEmpty(_font.Value, glyph) == 0 || IsBlank(codepoint)) ? glyph : null;

    public void GetMetricsForSize(float size, out int ascent, out int descent, out int lineHeight)
    {
        var scale = Scale(size);
        int up, down, gap;
        stbtt_GetFontVMetrics(_font.Value, &up, &down, &gap);
        (ascent, descent, lineHeight) = ((int)(up * scale + 0.5f), (int)(down * scale - 0.5f), (int)((up - down + gap) * scale + 0.5f));
    }

    public void GetGlyphMetrics(int glyph, float size, out int advance, out int x0, out int y0, out int x1, out int y1)
    {
        var scale = Scale(size);
        int width, bearing, left, top, right, bottom;
        stbtt_GetGlyphHMetrics(_font.Value, glyph, &width, &bearing);
        stbtt_GetGlyphBitmapBox(_font.Value, glyph, scale, scale, &left, &top, &right, &bottom);
        (advance, x0, y0, x1, y1) = ((int)(width * scale + 0.5f), left, top, right, bottom);
    }

    public void RasterizeGlyphBitmap(int glyph, float size, byte[] buffer, int start, int width, int height, int stride)
    {
        var scale = Scale(size);
        fixed (byte* output = &buffer[start]) stbtt_MakeGlyphBitmap(_font.Value, output, width, height, stride, scale, scale, glyph);
    }

    public int GetGlyphKernAdvance(int previous, int glyph, float size) => (int)(stbtt_GetGlyphKernAdvance(_font.Value, previous, glyph) * Scale(size));

    /// <summary>Several faces share it; it goes with the last of them.</summary>
    public void Dispose() { }

    private static bool IsBlank(int codepoint) => Rune.IsValid(codepoint) && (Rune.IsWhiteSpace(new(codepoint)) || Rune.GetUnicodeCategory(new(codepoint)) is UnicodeCategory.Control or UnicodeCategory.Format);

    private float Scale(float size) => stbtt_ScaleForPixelHeight(_font.Value, size);

    private stbtt_fontinfo Open(string path)
    {
        using var file = MemoryMappedFile.CreateFromFile(path, FileMode.Open, null, 0, MemoryMappedFileAccess.Read);
        _content = file.CreateViewAccessor(0, 0, MemoryMappedFileAccess.Read);
        byte* bytes = null;
        _content.SafeMemoryMappedViewHandle.AcquirePointer(ref bytes);
        var font = new stbtt_fontinfo();
        if (stbtt_InitFont(font, bytes, stbtt_GetFontOffsetForIndex(bytes, 0)) == 0) throw new InvalidDataException($"{path} is no font.");
        return font;
    }
}
