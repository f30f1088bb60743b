using System.Runtime.InteropServices;
using Raylib_cs;

namespace Brimvale.Engine;

/// <summary>
/// Windows keeps the thread for as long as a window is moved or sized, or has its menu open. But it still calls timers, so one of ours
/// takes over the frames.
/// </summary>
sealed class HeldWindow : IDisposable
{
    const int Milliseconds = 10, MoveOrMenu = 0b11110;

    readonly nint window, timer;

    /// <summary>Kept here, for the system does not count as a user.</summary>
    readonly TimerCall call;

    /// <param name="step">Called while the window is held. It must not take the desktop's events.</param>
    public unsafe HeldWindow(Action step)
    {
        window = (nint)Raylib.GetWindowHandle();
        call = (_, _, _, _) =>
        {
            if (IsHeld()) step();
        };
        timer = SetTimer(window, 1, Milliseconds, call);
    }

    delegate void TimerCall(nint window, uint message, nuint id, uint time);

    public void Dispose() => KillTimer(window, timer);

    static bool IsHeld()
    {
        var state = new ThreadState { Size = Marshal.SizeOf<ThreadState>() };
        return GetGUIThreadInfo(GetCurrentThreadId(), ref state) && (state.Flags & MoveOrMenu) != 0;
    }

    [DllImport("user32")] static extern nint SetTimer(nint window, nint id, int milliseconds, TimerCall call);
    [DllImport("user32")] static extern bool KillTimer(nint window, nint id);
    [DllImport("user32")] static extern bool GetGUIThreadInfo(int thread, ref ThreadState state);
    [DllImport("kernel32")] static extern int GetCurrentThreadId();

    struct ThreadState
    {
        public int Size, Flags;
        public nint Active, Focus, Capture, MenuOwner, Moved, Caret;
        public int Left, Top, Right, Bottom;
    }
}
