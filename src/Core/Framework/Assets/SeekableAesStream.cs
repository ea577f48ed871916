using System.Buffers.Binary;
using System.Numerics;
using System.Security.Cryptography;
using System.Text;

namespace Kiban;

/// <summary>
/// Deciphers what is read and enciphers what is written, each byte by its position alone,
/// so that a reader may seek freely in a file of which no plain copy exists.
/// </summary>
public sealed class SeekableAesStream : Stream
{
    private const int BlockSize = 16;
    private const int KeyRounds = 100;

    private readonly Stream _baseStream;
    private readonly ICryptoTransform _encryptor;
    private readonly byte[] _counters = new byte[256 * BlockSize];
    private readonly byte[] _keyStream = new byte[256 * BlockSize];

    public SeekableAesStream(Stream baseStream, string password, byte[] salt)
    {
        _baseStream = baseStream;
        using var aes = Aes.Create();
        aes.Mode = CipherMode.ECB;
        aes.Padding = PaddingMode.None;
        aes.Key = DeriveKey(password, salt);
        _encryptor = aes.CreateEncryptor();
    }

    public override bool CanRead => _baseStream.CanRead;
    public override bool CanSeek => _baseStream.CanSeek;
    public override bool CanWrite => _baseStream.CanWrite;
    public override long Length => _baseStream.Length;
    public override long Position { get => _baseStream.Position; set => _baseStream.Position = value; }

    public override int Read(byte[] buffer, int offset, int count) => Read(buffer.AsSpan(offset, count));

    public override int Read(Span<byte> buffer)
    {
        var position = _baseStream.Position;
        var read = _baseStream.Read(buffer);
        Cipher(buffer[..read], position);
        return read;
    }

    public override void Write(byte[] buffer, int offset, int count) => Write(buffer.AsSpan(offset, count));

    public override void Write(ReadOnlySpan<byte> buffer)
    {
        var enciphered = buffer.ToArray();
        Cipher(enciphered, _baseStream.Position);
        _baseStream.Write(enciphered);
    }

    public override long Seek(long offset, SeekOrigin origin) => _baseStream.Seek(offset, origin);
    public override void SetLength(long value) => _baseStream.SetLength(value);
    public override void Flush() => _baseStream.Flush();

    protected override void Dispose(bool disposing)
    {
        if (disposing)
        {
            _encryptor.Dispose();
            _baseStream.Dispose();
        }
        base.Dispose(disposing);
    }

    private void Cipher(Span<byte> data, long position)
    {
        while (data.Length > 0)
        {
            var skip = (int)(position % BlockSize);
            var count = Math.Min(data.Length, _keyStream.Length - skip);
            MakeKeyStream(position / BlockSize + 1, (skip + count + BlockSize - 1) / BlockSize);
            Xor(data[..count], _keyStream.AsSpan(skip, count));
            data = data[count..];
            position += count;
        }
    }

    private void MakeKeyStream(long firstBlock, int blocks)
    {
        for (var i = 0; i < blocks; i++)
            BinaryPrimitives.WriteInt64LittleEndian(_counters.AsSpan(i * BlockSize), firstBlock + i);
        _encryptor.TransformBlock(_counters, 0, blocks * BlockSize, _keyStream, 0);
    }

    private static void Xor(Span<byte> data, ReadOnlySpan<byte> key)
    {
        var i = 0;
        for (; i <= data.Length - Vector<byte>.Count; i += Vector<byte>.Count)
            (new Vector<byte>(data[i..]) ^ new Vector<byte>(key[i..])).CopyTo(data[i..]);
        for (; i < data.Length; i++) data[i] ^= key[i];
    }

    // PBKDF1 with SHA-1.
    private static byte[] DeriveKey(string password, byte[] salt)
    {
        byte[] hash = [.. Encoding.UTF8.GetBytes(password), .. salt];
        for (var i = 0; i < KeyRounds; i++) hash = SHA1.HashData(hash);
        return hash[..BlockSize];
    }
}
