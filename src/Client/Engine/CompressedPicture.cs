using System.Buffers.Binary;
using Microsoft.Xna.Framework.Graphics;

namespace Engine;

/// <summary>A picture as the graphics card itself keeps it (DXT1 or DXT5 in a DDS file): nothing of it is decoded here.</summary>
internal sealed record CompressedPicture(int Width, int Height, SurfaceFormat Format, byte[] Blocks)
{
    private const int HeaderSize = 124, HeaderEnd = 128;

    public static bool Begins(ReadOnlySpan<byte> file) => file.StartsWith("DDS "u8);

    /// <exception cref="InvalidDataException">It is damaged or compressed in another way.</exception>
    public static CompressedPicture Read(ReadOnlySpan<byte> file)
    {
        if (file.Length < HeaderEnd || file[4] != HeaderSize) throw new InvalidDataException("Invalid DDS DXTn texture. Unable to read");
        var (format, block) = file[84..88] switch
        {
            var name when name.SequenceEqual("DXT1"u8) => (SurfaceFormat.Dxt1, 8),
            var name when name.SequenceEqual("DXT5"u8) => (SurfaceFormat.Dxt5, 16),
            _ => throw new InvalidDataException("Invalid TextureFormat. Only DXT1 and DXT5 formats are supported by this method."),
        };
        var (height, width) = (BinaryPrimitives.ReadUInt16LittleEndian(file[12..]), BinaryPrimitives.ReadUInt16LittleEndian(file[16..]));
        // Smaller copies of the picture may follow.
        var size = (width + 3) / 4 * ((height + 3) / 4) * block;
        if (size == 0 || file.Length - HeaderEnd < size) throw new InvalidDataException("Invalid DDS DXTn texture. Unable to read");
        return new(width, height, format, file.Slice(HeaderEnd, size).ToArray());
    }
}
