using System.Runtime.InteropServices;

namespace Kiban;

/// <summary>
/// The memory that libraries take by themselves. Without a graphics card all textures lie there, too,
/// and the system's allocator would keep most of what they leave.
/// </summary>
public static class NativeHeap
{
    private const int TrimThreshold = -1, TopPad = -2, MapThreshold = -3, ArenaMax = -8;
    /// <summary>In bytes: more than any frame works with.</summary>
    private const int FrameMemory = 16 << 20;

    /// <summary>
    /// Large blocks go back to the system as soon as they are free, and threads share what is left.
    /// What a frame needs and leaves stays for the next one: to get it anew costs more than to draw with it.
    /// </summary>
    public static void Tighten() => Advise(() =>
    {
        mallopt(MapThreshold, 128 << 10);
        mallopt(TrimThreshold, FrameMemory);
        mallopt(TopPad, 1 << 20);
        mallopt(ArenaMax, 2);
    });

    /// <summary>Gives back what has become free in small pieces.</summary>
    public static void Trim() => Advise(() => malloc_trim(FrameMemory));

    /// <summary>Other systems have allocators that need no such advice.</summary>
    private static void Advise(Action advice)
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            advice();
        }
        catch (EntryPointNotFoundException)
        {
        }
    }

    [DllImport("libc")] private static extern int malloc_trim(nint pad);
    [DllImport("libc")] private static extern int mallopt(int parameter, int value);
}
