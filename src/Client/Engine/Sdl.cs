using System.Reflection;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// What the window library keeps to itself: every pointer event in its order (a quick tap between two frames counts),
/// text with its rarer characters, and what an input method is still composing.
/// </summary>
internal sealed class Sdl : IDisposable
{
    private const string Library = "SDL2";
    private const uint WindowEvent = 0x200, TextEditing = 0x302, TextInput = 0x303, TextEditingLong = 0x305, MouseMotion = 0x400, MouseDown = 0x401, MouseUp = 0x402, MouseWheel = 0x403;

    private const byte WindowExposed = 3;

    private const int Renderer = 0x1F01;

    private readonly EventWatch _watch;

    public Sdl() => SDL_AddEventWatch(_watch = Watch, 0);

    public event Action<Vector2>? Moved;
    public event Action<Vector2, bool>? Pressed;
    public event Action<float>? Wheeled;
    public event Action<string>? Typed;
    public event Action<string, int>? Composed;
    /// <summary>Something that lay over the window has gone.</summary>
    public event Action? Exposed;

    /// <summary>To be called before the window is made.</summary>
    public static void Prepare()
    {
        NativeLibrary.SetDllImportResolver(typeof(Sdl).Assembly, Resolve);
        SDL_SetHint("SDL_IME_SHOW_UI", "1");
        SDL_SetHint("SDL_IME_SUPPORT_EXTENDED_TEXT", "1");
        SDL_SetHint("SDL_MOUSE_FOCUS_CLICKTHROUGH", "1");
    }

    /// <summary>How the system shows windows.</summary>
    public static string? Driver => Marshal.PtrToStringUTF8(SDL_GetCurrentVideoDriver());

    /// <summary>What panels leave of the screen that the window is on.</summary>
    public static Rect RoomOf(nint window)
    {
        var screen = SDL_GetWindowDisplayIndex(window);
        // Some desktops tell it of their first screen alone, and nothing is left of another one.
        if (SDL_GetDisplayUsableBounds(screen, out var room) != 0 || room.Width == 0) SDL_GetDisplayBounds(screen, out room);
        return new(room.X, room.Y, room.Width, room.Height);
    }

    /// <summary>Switches the input method on beside the given part of the window, or off.</summary>
    public static void Write(Rect? field)
    {
        if (field is not { } area)
        {
            SDL_StopTextInput();
            return;
        }
        var at = new SdlRect((int)area.X, (int)area.Y, (int)area.Width, (int)area.Height);
        SDL_StartTextInput();
        SDL_SetTextInputRect(ref at);
    }

    public static string Clipboard
    {
        get
        {
            var text = SDL_GetClipboardText();
            try
            {
                return Marshal.PtrToStringUTF8(text) ?? "";
            }
            finally
            {
                SDL_free(text);
            }
        }
    }

    /// <summary>Whether the system may darken a screen that nobody touches. It takes no notice of a game pad.</summary>
    public static bool AllowsSaver
    {
        set
        {
            if (value) SDL_EnableScreenSaver();
            else SDL_DisableScreenSaver();
        }
    }

    /// <summary>A function of the graphics library, for the thread that draws.</summary>
    public static T Gl<T>(string name) where T : Delegate => Marshal.GetDelegateForFunctionPointer<T>(SDL_GL_GetProcAddress(name));

    /// <summary>Whether the processor draws, for want of a graphics card.</summary>
    public static bool HasNoCard => Marshal.PtrToStringUTF8(Gl<GetString>("glGetString")(Renderer))?.StartsWith("llvmpipe", StringComparison.Ordinal) == true;

    public void Dispose() => SDL_DelEventWatch(_watch, 0);

    private int Watch(nint data, nint e)
    {
        switch ((uint)Marshal.ReadInt32(e))
        {
            case WindowEvent when Marshal.ReadByte(e, 12) == WindowExposed:
                Exposed?.Invoke();
                break;
            case MouseMotion:
                Moved?.Invoke(new(Marshal.ReadInt32(e, 20), Marshal.ReadInt32(e, 24)));
                break;
            case MouseDown or MouseUp when Marshal.ReadByte(e, 16) == 1:
                Pressed?.Invoke(new(Marshal.ReadInt32(e, 20), Marshal.ReadInt32(e, 24)), Marshal.ReadInt32(e) == MouseDown);
                break;
            case MouseWheel when Marshal.ReadInt32(e, 20) != 0: // not sideways
                Wheeled?.Invoke(Marshal.ReadInt32(e, 20));
                break;
            case TextInput:
                Typed?.Invoke(Marshal.PtrToStringUTF8(e + 12) ?? "");
                break;
            case TextEditing:
                Composed?.Invoke(Marshal.PtrToStringUTF8(e + 12) ?? "", Marshal.ReadInt32(e, 44));
                break;
            case TextEditingLong:
                var text = Marshal.ReadIntPtr(e, 16);
                Composed?.Invoke(Marshal.PtrToStringUTF8(text) ?? "", Marshal.ReadInt32(e, 24));
                SDL_free(text);
                break;
        }
        return 1;
    }

    /// <summary>The library that the window itself uses, under its name on this system.</summary>
    private static nint Resolve(string name, Assembly assembly, DllImportSearchPath? path)
    {
        if (name != Library) return 0;
        string[] names = OperatingSystem.IsWindows() ? ["SDL2.dll"] : OperatingSystem.IsMacOS() ? ["libSDL2-2.0.0.dylib", "libSDL2.dylib"] : ["libSDL2-2.0.so.0"];
        foreach (var file in names)
            if (NativeLibrary.TryLoad(file, typeof(Microsoft.Xna.Framework.Game).Assembly, path, out var library)) return library;
        return 0;
    }

    [UnmanagedFunctionPointer(CallingConvention.Cdecl)]
    private delegate int EventWatch(nint data, nint e);

    private delegate nint GetString(int name);

    private record struct SdlRect(int X, int Y, int Width, int Height);

    [DllImport(Library)] private static extern void SDL_AddEventWatch(EventWatch watch, nint data);
    [DllImport(Library)] private static extern void SDL_DelEventWatch(EventWatch watch, nint data);
    [DllImport(Library)] private static extern int SDL_SetHint([MarshalAs(UnmanagedType.LPUTF8Str)] string name, [MarshalAs(UnmanagedType.LPUTF8Str)] string value);
    [DllImport(Library)] private static extern nint SDL_GetCurrentVideoDriver();
    [DllImport(Library)] private static extern int SDL_GetWindowDisplayIndex(nint window);
    [DllImport(Library)] private static extern int SDL_GetDisplayBounds(int display, out SdlRect bounds);
    [DllImport(Library)] private static extern int SDL_GetDisplayUsableBounds(int display, out SdlRect room);
    [DllImport(Library)] private static extern void SDL_StartTextInput();
    [DllImport(Library)] private static extern void SDL_StopTextInput();
    [DllImport(Library)] private static extern void SDL_SetTextInputRect(ref SdlRect area);
    [DllImport(Library)] private static extern nint SDL_GetClipboardText();
    [DllImport(Library)] private static extern void SDL_EnableScreenSaver();
    [DllImport(Library)] private static extern void SDL_DisableScreenSaver();
    [DllImport(Library)] private static extern nint SDL_GL_GetProcAddress([MarshalAs(UnmanagedType.LPUTF8Str)] string name);
    [DllImport(Library)] private static extern void SDL_free(nint memory);
}
