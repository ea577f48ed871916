using System.Text;

namespace Server;

/// <summary>A log that never fills the disk: when it is full it becomes the old one, and a new one begins.</summary>
internal sealed class LogFile(string path, long largest) : TextWriter
{
    private StreamWriter _file = new(path) { AutoFlush = true };

    public override Encoding Encoding => Encoding.UTF8;

    public override void Write(char value) => Write(value.ToString());

    public override void Write(char[] buffer, int index, int count) => Write(new string(buffer, index, count));

    public override void Write(string? value)
    {
        lock (this)
        {
            try
            {
                if (_file.BaseStream.Position >= largest)
                {
                    _file.Dispose();
                    File.Move(path, $"{path}.old", overwrite: true);
                    _file = new StreamWriter(path) { AutoFlush = true };
                }
                _file.Write(value);
            }
            catch (IOException)
            {
                // There is no room to say so.
            }
        }
    }

    protected override void Dispose(bool disposing)
    {
        if (disposing) _file.Dispose();
        base.Dispose(disposing);
    }
}
