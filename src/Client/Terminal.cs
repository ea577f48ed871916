using System.Text;

/// <summary>What is told to the terminal that the game was started from. Nobody waits for it: it may have been closed, or stand still.</summary>
internal sealed class Terminal(TextWriter errors) : TextWriter
{
    private Task _told = Task.CompletedTask;

    public override Encoding Encoding => errors.Encoding;

    public override void Write(char value) => Write(value.ToString());

    public override void Write(string? value) => _told = _told.ContinueWith(_ => Tell(value), TaskScheduler.Default);

    private void Tell(string? value)
    {
        try
        {
            errors.Write(value);
        }
        catch (IOException)
        {
            // It has been closed.
        }
    }
}
