using System.Diagnostics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Brimvale.Dev.Evening;

public enum XKey { Escape = 0xff1b, F11 = 0xffc8, Shift = 0xffe1 }

/// <summary>A screen that exists only in memory, with a pointer and keys that are moved the way a person would.</summary>
public sealed class VirtualDesk : IDisposable
{
    const int LeftButton = 1, WheelUp = 4, WheelDown = 5;
    const int ClientMessage = 33, PixelsTogether = 2, PixelsInImage = 16;
    static readonly TimeSpan Pause = TimeSpan.FromMilliseconds(60);

    readonly Process server;
    readonly nint display;

    public VirtualDesk(int width, int height)
    {
        (Width, Height) = (width, height);
        // It ends with its last window, even if nobody is left to stop it.
        string[] options = ["-displayfd", "1", "-screen", "0", $"{width}x{height}x24", "-nolisten", "tcp", "-terminate"];
        server = Process.Start(new ProcessStartInfo("Xvfb", options) { RedirectStandardOutput = true, RedirectStandardError = true })!;
        server.BeginErrorReadLine();
        Name = $":{server.StandardOutput.ReadLine()}";
        display = Xlib.XOpenDisplay(Name);
        if (display == 0) throw new IOException("The virtual screen did not start.");
    }

    /// <summary>The left button is about to be let go, which is what counts.</summary>
    public event Action? Tapping;

    public int Width { get; }
    public int Height { get; }

    /// <summary>For the variable DISPLAY.</summary>
    public string Name { get; }

    public void Tap(int x, int y)
    {
        Point(x, y);
        Press(LeftButton, true);
        Tapping?.Invoke();
        Press(LeftButton, false);
    }

    /// <param name="notches">Positive: upwards.</param>
    public void TurnWheel(int x, int y, int notches)
    {
        Point(x, y);
        for (var i = 0; i < Math.Abs(notches); i++) Click(notches > 0 ? WheelUp : WheelDown);
    }

    public void Press(XKey key) => Strike((nuint)key);

    public void Type(string text)
    {
        // Latin letters have their own codes as names.
        foreach (var letter in text) Strike(letter, shifted: char.IsUpper(letter));
    }

    /// <summary>As the button on the window's frame does. There is no frame here.</summary>
    public void CloseFrontWindow()
    {
        const int FollowsPointer = 1;
        Xlib.XGetInputFocus(display, out var window, out _);
        // Wine takes no focus where there is no window manager.
        if (window <= FollowsPointer)
            Xlib.XQueryPointer(display, Xlib.XDefaultRootWindow(display), out _, out window, out _, out _, out _, out _, out _);
        var wish = new Xlib.Message
        {
            Type = ClientMessage, Window = window, Format = 32,
            Kind = Xlib.XInternAtom(display, "WM_PROTOCOLS", false), Content = Xlib.XInternAtom(display, "WM_DELETE_WINDOW", false),
        };
        Xlib.XSendEvent(display, window, false, 0, ref wish);
        Xlib.XFlush(display);
    }

    public SKBitmap Photograph(SKRectI part)
    {
        part.Intersect(new(0, 0, Width, Height));
        var whole = Xlib.XDefaultRootWindow(display);
        var image = Xlib.XGetImage(display, whole, part.Left, part.Top, part.Width, part.Height, ~0ul, PixelsTogether);
        var pixels = Marshal.ReadIntPtr(image, PixelsInImage);
        using var borrowed = new SKBitmap();
        borrowed.InstallPixels(new(part.Width, part.Height, SKColorType.Bgra8888, SKAlphaType.Opaque), pixels);
        var picture = borrowed.Copy();
        Xlib.XFree(pixels);
        Xlib.XFree(image);
        return picture;
    }

    public void Dispose()
    {
        Xlib.XCloseDisplay(display);
        server.Kill();
        server.WaitForExit();
        server.Dispose();
    }

    void Point(int x, int y)
    {
        Xlib.XTestFakeMotionEvent(display, -1, x, y, 0);
        Settle();
    }

    void Click(int button)
    {
        Press(button, true);
        Press(button, false);
    }

    void Press(int button, bool down)
    {
        Xlib.XTestFakeButtonEvent(display, button, down, 0);
        Settle();
    }

    void Strike(nuint key, bool shifted = false)
    {
        if (shifted) Hold((nuint)XKey.Shift, true);
        Hold(key, true);
        Hold(key, false);
        if (shifted) Hold((nuint)XKey.Shift, false);
    }

    void Hold(nuint key, bool down)
    {
        Xlib.XTestFakeKeyEvent(display, Xlib.XKeysymToKeycode(display, key), down, 0);
        Settle();
    }

    void Settle()
    {
        Xlib.XFlush(display);
        Thread.Sleep(Pause);
    }

    static class Xlib
    {
        const string X11 = "libX11.so.6", Test = "libXtst.so.6";

        /// <summary>An event may be longer, and is copied whole.</summary>
        [StructLayout(LayoutKind.Sequential, Size = 192)]
        public struct Message
        {
            public int Type;
            public nuint Serial;
            public int IsSent;
            public nint Display, Window, Kind;
            public int Format;
            public nint Content;
        }

        [DllImport(X11, CharSet = CharSet.Ansi)] public static extern nint XOpenDisplay(string name);
        [DllImport(X11)] public static extern void XCloseDisplay(nint display);
        [DllImport(X11)] public static extern void XFlush(nint display);
        [DllImport(X11)] public static extern void XFree(nint memory);
        [DllImport(X11)] public static extern nint XDefaultRootWindow(nint display);
        [DllImport(X11)] public static extern byte XKeysymToKeycode(nint display, nuint key);
        [DllImport(X11)] public static extern void XGetInputFocus(nint display, out nint window, out int revertTo);
        [DllImport(X11)]
        public static extern bool XQueryPointer(
            nint display, nint window, out nint root, out nint child, out int rootX, out int rootY, out int x, out int y, out uint buttons);
        [DllImport(X11, CharSet = CharSet.Ansi)] public static extern nint XInternAtom(nint display, string name, bool onlyIfExists);
        [DllImport(X11)] public static extern void XSendEvent(nint display, nint window, bool propagate, nint mask, ref Message message);
        [DllImport(X11)]
        public static extern nint XGetImage(nint display, nint window, int x, int y, int width, int height, ulong planes, int format);
        [DllImport(Test)] public static extern void XTestFakeMotionEvent(nint display, int screen, int x, int y, nuint delay);
        [DllImport(Test)] public static extern void XTestFakeButtonEvent(nint display, int button, bool down, nuint delay);
        [DllImport(Test)] public static extern void XTestFakeKeyEvent(nint display, int key, bool down, nuint delay);
    }
}
