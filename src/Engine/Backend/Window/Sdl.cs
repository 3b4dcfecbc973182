using System.Collections.Concurrent;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace GaleHarbour.Engine;

/// <summary>
/// What the graphics library's own window layer offers and the library hides: every event in its order, however short a click is,
/// characters of any plane, text that an input method composes, clipboard, resolution, smallest size.
/// </summary>
static unsafe class Sdl
{
    const string Library = "SDL2";
    const uint Minimised = 0x40;

    static readonly Lazy<IntPtr> _library = new(() => NativeLibrary.Load(   // the same file as the graphics library's: the same window
        OperatingSystem.IsWindows() ? "SDL2.dll" : OperatingSystem.IsMacOS() ? "libSDL2-2.0.0.dylib" : "libSDL2-2.0.so.0",
        typeof(Sdl).Assembly, null));
    static readonly ConcurrentQueue<InputEvent> _events = new();

    [DllImport(Library)] static extern void SDL_AddEventWatch(delegate* unmanaged[Cdecl]<void*, byte*, int> call, void* data);
    [DllImport(Library)] static extern void SDL_DelEventWatch(delegate* unmanaged[Cdecl]<void*, byte*, int> call, void* data);
    [DllImport(Library)] static extern int SDL_SetHint([MarshalAs(UnmanagedType.LPUTF8Str)] string name,
        [MarshalAs(UnmanagedType.LPUTF8Str)] string value);
    [DllImport(Library)] static extern void SDL_SetTextInputRect(int* rect);
    [DllImport(Library)] static extern void SDL_StartTextInput();
    [DllImport(Library)] static extern void SDL_StopTextInput();
    [DllImport(Library)] static extern IntPtr SDL_GetClipboardText();
    [DllImport(Library)] static extern int SDL_SetClipboardText([MarshalAs(UnmanagedType.LPUTF8Str)] string text);
    [DllImport(Library)] static extern void SDL_free(IntPtr memory);
    [DllImport(Library)] static extern int SDL_GetWindowDisplayIndex(IntPtr window);
    [DllImport(Library)] static extern int SDL_GetDisplayDPI(int display, float* diagonal, float* across, float* down);
    [DllImport(Library)] static extern void SDL_SetWindowMinimumSize(IntPtr window, int width, int height);

    [DllImport(Library)] static extern int SDL_GetDisplayUsableBounds(int display, int* rect);
    [DllImport(Library)] static extern void SDL_MaximizeWindow(IntPtr window);
    [DllImport(Library)] static extern uint SDL_GetWindowFlags(IntPtr window);
    [DllImport(Library)] static extern IntPtr SDL_GetCurrentVideoDriver();

    static Sdl() => NativeLibrary.SetDllImportResolver(typeof(Sdl).Assembly, static (name, _, _) => name == Library ? _library.Value : 0);

    /// <summary>Before the window is made: draws into memory, with no display.</summary>
    public static void UseNoDisplay() => SDL_SetHint("SDL_VIDEODRIVER", "offscreen");

    /// <summary>What windows are drawn by, such as "x11"; "offscreen" when there is no display.</summary>
    public static string? Driver => Marshal.PtrToStringUTF8(SDL_GetCurrentVideoDriver());

    public static void Start()
    {
        SDL_SetHint("SDL_MOUSE_FOCUS_CLICKTHROUGH", "1");   // else the first click after coming back to the window is swallowed
        SDL_AddEventWatch(&Watch, null);
    }

    public static void Stop() => SDL_DelEventWatch(&Watch, null);
    public static void SetSmallest(IntPtr window, int width, int height) => SDL_SetWindowMinimumSize(window, width, height);
    public static bool IsMinimised(IntPtr window) => (SDL_GetWindowFlags(window) & Minimised) != 0;

    public static void Maximize(IntPtr window) => SDL_MaximizeWindow(window);

    /// <summary>The first screen without its bars; null when there is none.</summary>
    public static (int Width, int Height)? Screen
    {
        get
        {
            int* rect = stackalloc int[4];
            return SDL_GetDisplayUsableBounds(0, rect) == 0 ? (rect[2], rect[3]) : null;
        }
    }

    public static string Clipboard
    {
        get
        {
            var text = SDL_GetClipboardText();
            try { return Marshal.PtrToStringUTF8(text) ?? ""; }
            finally { SDL_free(text); }
        }
        set => SDL_SetClipboardText(value);
    }

    /// <summary>The caret in window pixels from the top left, or null when nobody types.</summary>
    public static void TypeAt((int X, int Y, int Width, int Height)? caret)
    {
        if (caret is not var (x, y, width, height))
        {
            SDL_StopTextInput();
            return;
        }
        int* rect = stackalloc[] { x, y, width, height };
        SDL_SetTextInputRect(rect);
        SDL_StartTextInput();
    }

    /// <summary>Points still count from the top left.</summary>
    public static bool Take(out InputEvent happened) => _events.TryDequeue(out happened);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int Watch(void* _, byte* e)
    {
        if (Read(e) is { } happened) _events.Enqueue(happened);
        return 0;
    }

    static InputEvent? Read(byte* e)
    {
        switch (*(uint*)e)
        {
            case 0x200:   // the window
                return e[12] switch { 12 => new(InputKind.Focus, Id: 1), 13 => new(InputKind.Focus), _ => null };
            case 0x100:
                return new(InputKind.Close);
            case 0x300 or 0x301:
                var key = KeyOf(Int(e, 20));
                if (key == Key.None) key = LetterAt(Int(e, 16), Int(e, 20));
                return key == Key.None ? null : new(*(uint*)e == 0x300 ? InputKind.KeyDown : InputKind.KeyUp, Id: e[13], Key: key);
            case 0x302:
                return new(InputKind.Compose, Id: Int(e, 44), Text: Marshal.PtrToStringUTF8((IntPtr)(e + 12))!);
            case 0x303:
                return new(InputKind.Text, Text: Marshal.PtrToStringUTF8((IntPtr)(e + 12))!);
            // Fingers come as events of their own; the mouse events made from them have the number -1.
            case 0x400 when Int(e, 12) != -1:
                return new(InputKind.PointerMoved, new(Int(e, 20), Int(e, 24)));
            case 0x401 or 0x402 when Int(e, 12) != -1:
                return new(*(uint*)e == 0x401 ? InputKind.PointerDown : InputKind.PointerUp, new(Int(e, 20), Int(e, 24)),
                    e[16] switch { 1 => 0, 3 => 1, 2 => 2, var other => other - 1 });
            case 0x403:
                var steps = *(float*)(e + 32);
                return new(InputKind.Wheel, Amount: steps != 0 ? steps : Int(e, 20));
            case 0x700 or 0x701 or 0x702:   // places from 0 to 1
                return new((*(uint*)e - 0x700) switch { 0 => InputKind.TouchDown, 1 => InputKind.TouchUp, _ => InputKind.TouchMoved },
                    new(*(float*)(e + 24), *(float*)(e + 28)), (int)*(long*)(e + 16));
            default:
                return null;
        }
    }

    static int Int(byte* e, int offset) => *(int*)(e + offset);

    /// <summary>Where the layout has other letters than a to z, such as Russian or Greek, shortcuts go by the place of the key.</summary>
    static Key LetterAt(int place, int character)
    {
        const int A = 4, Z = 29, Greek = 0x370;
        return character is >= Greek and < Named && place is >= A and <= Z ? Key.A + (place - A) : Key.None;
    }

    const int Named = 1 << 30;   // keys without a character

    static Key KeyOf(int code) => code switch
    {
        >= 'a' and <= 'z' => Key.A + (code - 'a'),
        >= '0' and <= '9' => Key.D0 + (code - '0'),
        >= Named + 58 and <= Named + 69 => Key.F1 + (code - Named - 58),
        27 => Key.Escape, 13 or Named + 88 => Key.Enter, 9 => Key.Tab, 8 => Key.Backspace, 127 => Key.Delete, 32 => Key.Space,
        Named + 73 => Key.Insert, Named + 74 => Key.Home, Named + 75 => Key.PageUp, Named + 77 => Key.End, Named + 78 => Key.PageDown,
        Named + 79 => Key.Right, Named + 80 => Key.Left, Named + 81 => Key.Down, Named + 82 => Key.Up,
        Named + 224 or Named + 228 => Key.Control, Named + 225 or Named + 229 => Key.Shift,
        Named + 226 or Named + 230 => Key.Alt, Named + 227 or Named + 231 => Key.Command,
        Named + 270 => Key.Escape,   // a keyboard's back key
        _ => Key.None,
    };
}
