using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text.RegularExpressions;
using Brimvale.Engine.Rendering;
using Raylib_cs;
using SkiaSharp;

namespace Brimvale.Engine;

public enum CursorShape { Arrow, Hand, TextBar }

/// <summary>The one real window. Opening it begins a run; disposing it quits that run.</summary>
public sealed partial class Window : IDisposable
{
    const float ShareOfMonitor = 0.88f;
    const int LeastWidth = 270, LeastHeight = 480;
    const int MinimisedFrameRate = 20, FramesBetweenProofs = 60;
    static readonly TimeSpan LongestPainting = TimeSpan.FromSeconds(30), HurrySpell = TimeSpan.FromMilliseconds(24);
    internal static readonly Raylib_cs.Color Night = new(14, 12, 26);

    static CursorShape cursor;
    static nint flush, finish, clear, drawBuffer, readBuffer;

    /// <summary>When the frame under way began.</summary>
    static long frameStart;

    /// <summary>So many pictures more are painted while the next frame is being made.</summary>
    static int overlappingFrames;

    /// <summary>The last picture is described but not shown: the other cores still paint it.</summary>
    static bool hidesPicture;

    /// <summary>The window holds the beginning of this frame's picture.</summary>
    static bool isEntered;

    readonly WindowInput input = new();
    readonly Action<Action> present;
    bool minimised, closed, focused = true;

    /// <summary>In seconds since the window opened.</summary>
    double frameDue;

    long lastStep;

    /// <summary>Of the monitor on which the window opened. 0: unknown, or nobody asks, since there is no graphics card.</summary>
    int monitorRate;

    /// <summary>Where the window was before it filled the screen.</summary>
    Rectangle windowed;

    /// <param name="size">In pixels, for pictures and measurements; null: as tall as the monitor allows, resizable.</param>
    /// <param name="beginsRun">False: the caller has begun it, to set work going before the window is up, but has made no node yet.</param>
    public Window(string title, (int Width, int Height)? size = null, bool beginsRun = true)
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        // No multisampling: without a graphics card it would double every frame, and with one the renderer smooths its own picture.
        var flags = ConfigFlags.AlwaysRunWindow | ConfigFlags.HiddenWindow;
        if (size is null) flags |= ConfigFlags.ResizableWindow | ConfigFlags.VSyncHint;
        // Elsewhere a window is measured in real pixels anyway.
        if (size is null && OperatingSystem.IsMacOS()) flags |= ConfigFlags.HighDpiWindow;
        Raylib.SetConfigFlags(flags);
        Open(size?.Width ?? LeastWidth, size?.Height ?? LeastHeight, title);
        var isSoftwareRendered = ConnectToDriver();

        Raylib.SetExitKey(KeyboardKey.Null);
        if (size is null)
        {
            FitToMonitor(isSoftwareRendered);
            // The driver takes up the new size only after a picture. One that is seen would fill a mere corner.
            Present(static () => { });
        }
        Raylib.ClearWindowState(ConfigFlags.HiddenWindow);
        IsOpen = true;
        IsSoftwareRendered = isSoftwareRendered;
        present = Present;
        if (beginsRun) FrameLoop.Reset();
        Raylib.PollInputEvents();
        ReadSize();
        Present(static () => { });
    }

    public static bool IsOpen { get; private set; }

    /// <summary>There is no graphics card: the processor draws, and every triangle counts.</summary>
    public static bool IsSoftwareRendered { get; private set; }

    /// <summary>
    /// Without a graphics card, the other processor cores now begin with what was drawn so far. Otherwise they would idle until the whole
    /// frame is described, and this thread until they are done. Each call costs them a little.
    /// </summary>
    internal static unsafe void StartPainting()
    {
        if (IsSoftwareRendered) ((delegate* unmanaged<void>)flush)();
    }

    /// <summary>Without a graphics card, waits until all that was drawn so far is painted.</summary>
    internal static unsafe void FinishPainting()
    {
        if (IsSoftwareRendered) ((delegate* unmanaged<void>)finish)();
    }

    /// <summary>Stencil included: nobody uses it, but to keep it makes the processor wipe the depth pixel by pixel.</summary>
    internal static unsafe void Clear()
    {
        const int Everything = 0x4500;
        if (IsSoftwareRendered) ((delegate* unmanaged<int, void>)clear)(Everything);
        else Rlgl.ClearScreenBuffers();
    }

    /// <summary>OpenGL 3.3 takes a framebuffer that holds depth alone only if nobody asks it for colours; 4.1 does not mind.</summary>
    internal static unsafe void WantNoColors(uint framebuffer)
    {
        if (drawBuffer == 0) return;
        Rlgl.EnableFramebuffer(framebuffer);
        ((delegate* unmanaged<int, void>)drawBuffer)(0);
        ((delegate* unmanaged<int, void>)readBuffer)(0);
        Rlgl.DisableFramebuffer();
    }

    /// <summary>
    /// While this holds, frames that nobody sees are stepped between the shown ones: a chain of jobs that take a frame each gets on.
    /// </summary>
    public Func<bool>? IsInHurry { get; init; }

    public static void SetTitle(string title) => Raylib.SetWindowTitle(title);

    /// <summary>For title bar and task bar. On a Mac only a bundle has an icon.</summary>
    public static unsafe void SetIcon(Ui.Picture picture)
    {
        const int Side = 128;
        if (OperatingSystem.IsMacOS()) return;
        using var bitmap = new SKBitmap(Side, Side, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear();
        picture.Paint(canvas, new(Side, Side));
        Raylib.SetWindowIcon(
            new()
            {
                Data = (void*)bitmap.GetPixels(), Width = Side, Height = Side, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8,
            });
    }

    internal static void ShowCursor(CursorShape shape)
    {
        // Raylib makes a new cursor at every call.
        if (shape == cursor) return;
        cursor = shape;
        Raylib.SetMouseCursor(shape switch
        {
            CursorShape.Hand => MouseCursor.PointingHand,
            CursorShape.TextBar => MouseCursor.IBeam,
            _ => MouseCursor.Default,
        });
    }

    /// <summary>Plays frames in real time until the window is closed, the game asks to quit, or <paramref name="until"/> holds.</summary>
    /// <returns>False: it is time to quit.</returns>
    public bool Run(Func<bool>? until = null)
    {
        long shown = 0;
        lastStep = Stopwatch.GetTimestamp();
        using var held = OperatingSystem.IsWindows() ? new HeldWindow(() => StepSinceLast(present)) : null;
        while (!closed && !FrameLoop.QuitRequested)
        {
            if (until?.Invoke() == true) return true;
            var unseen = IsInHurry?.Invoke() == true && Stopwatch.GetElapsedTime(shown) < HurrySpell;
            if (unseen)
            {
                ShowLastPicture();
                Thread.Sleep(1);
                StepSinceLast(null);
                continue;
            }
            WaitForNextFrame();
            FollowDesktop();
            StepSinceLast(minimised ? null : present);
            shown = Stopwatch.GetTimestamp();
        }
        return false;
    }

    /// <summary>One frame of a given length, drawn and shown.</summary>
    public void Step(float seconds) => Step(seconds, present);

    /// <summary>Shows this moment; no time passes.</summary>
    public void Redraw() => Present(FrameLoop.Redraw);

    /// <summary>The picture of this moment, once everything in it that is made in the background has arrived. No time passes.</summary>
    public SKBitmap Capture()
    {
        var waiting = Stopwatch.StartNew();
        for (Redraw(); FrameLoop.IsPreparing && waiting.Elapsed < LongestPainting; Redraw()) Thread.Sleep(10);

        BeginPicture();
        FrameLoop.Redraw();
        var picture = ReadPixels();
        EndPicture();
        return picture;
    }

    public void Dispose()
    {
        // The systems free what the graphics card holds for them, which they can only while the window stands.
        FrameLoop.Quit();
        IsOpen = false;
        cursor = CursorShape.Arrow;
        Raylib.CloseWindow();
    }

    /// <summary>Makes the window the target of drawing: one unit a pixel, y downwards.</summary>
    public static void UsePixelProjection()
    {
        Rlgl.DrawRenderBatchActive();
        Rlgl.Viewport(0, 0, Screen.Width, Screen.Height);
        Rlgl.MatrixMode(MatrixMode.Projection);
        Rlgl.LoadIdentity();
        Rlgl.Ortho(0, Screen.Width, Screen.Height, 0, 0, 1);
        Rlgl.MatrixMode(MatrixMode.ModelView);
        Rlgl.LoadIdentity();
    }

    /// <summary>
    /// Where no window can be had, raylib crashes, mostly before it has said so. So we listen to what GLFW tells it, and end the program
    /// with a word.
    /// </summary>
    static unsafe void Open(int width, int height, string title)
    {
        Raylib.SetTraceLogCallback(&Hear);
        Raylib.InitWindow(width, height, title);
        Raylib.SetTraceLogCallback(null);

        [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
        static void Hear(int level, sbyte* format, sbyte* arguments)
        {
            var line = Logging.GetLogMessage((nint)format, (nint)arguments);
            if (!NoWindow().IsMatch(line)) return;
            EngineLog.Info(line);
            LastWords.Say("No window could be opened. The game needs a screen and OpenGL 3.3, which comes with the graphics driver.");
            Environment.Exit(1);
        }
    }

    /// <summary>GLFW's numbers for an OpenGL that is missing, too old or unfit, and for a system that refuses window or context.</summary>
    [GeneratedRegex("^GLFW: (Failed to initialize|Error: 6554([235]|4 .*(create|WGL|GLX|EGL|NSGL)))")]
    private static partial Regex NoWindow();

    void StepSinceLast(Action<Action>? present)
    {
        var now = Stopwatch.GetTimestamp();
        var seconds = (float)Stopwatch.GetElapsedTime(lastStep, now).TotalSeconds;
        lastStep = now;
        if (present is not null) FrameLoop.Use<RenderSystem>().Watch(seconds);
        Step(seconds, present);
    }

    static void Step(float seconds, Action<Action>? present)
    {
        frameStart = Stopwatch.GetTimestamp();
        FrameLoop.Step(seconds, present);
    }

    void Present(Action draw)
    {
        BeginPicture();
        draw();
        EndPicture();
    }

    static void BeginPicture()
    {
        Raylib.BeginDrawing();
        isEntered = false;
    }

    /// <summary>
    /// Whoever draws into the window calls this first, and as late as he can: a last picture that is still being painted is waited for.
    /// </summary>
    internal static void Enter()
    {
        if (isEntered) return;
        isEntered = true;
        ShowLastPicture();
        Rlgl.DisableFramebuffer();
        UsePixelProjection();
        Rlgl.ClearColor(Night.R, Night.G, Night.B, Night.A);
        Clear();
    }

    static void ShowLastPicture()
    {
        if (hidesPicture) Raylib.SwapScreenBuffer();
        hidesPicture = false;
    }

    /// <summary>
    /// Raylib's own end would also take the desktop's events. While a window is held, Windows wants those itself, and a frame that is
    /// interrupted by one could not be finished.
    /// </summary>
    static void EndPicture()
    {
        Enter();
        Rlgl.DrawRenderBatchActive();
        hidesPicture = true;
        if (overlappingFrames-- > 0)
        {
            StartPainting();
            return;
        }
        ShowLastPicture();
        // Now and then a frame is shown at once, and proves whether frames would still be late that way.
        double budget = Time.TargetFrameRate > 0 ? 1.0 / Time.TargetFrameRate : 0;
        overlappingFrames = IsSoftwareRendered && Stopwatch.GetElapsedTime(frameStart).TotalSeconds > budget ? FramesBetweenProofs : 0;
    }

    /// <summary>
    /// Must follow every poll of the desktop's events, since the next poll forgets them, even a click on the close button.
    /// </summary>
    void TakeEvents()
    {
        closed |= Raylib.WindowShouldClose();
        input.Collect();
    }

    void WaitForNextFrame()
    {
        var rate = minimised ? MinimisedFrameRate : EvenRate(Time.TargetFrameRate, monitorRate);
        var now = Raylib.GetTime();
        // Counted from when the last frame was due, not from when it began: oversleeping must not add up and drift against the monitor.
        frameDue = Math.Max(now, frameDue + (rate > 0 ? 1.0 / rate : 0));
        if (frameDue > now) Raylib.WaitTime(frameDue - now);
        // What was pressed during the wait is answered in this very frame.
        Raylib.PollInputEvents();
        TakeEvents();
    }

    /// <summary>
    /// Pictures stay equally long only at a whole share of the monitor's rate. The nearest is taken, unless it is slower than the wish.
    /// </summary>
    internal static double EvenRate(int wish, int monitorRate)
    {
        if (monitorRate <= wish || wish <= 0) return wish;
        double refreshes = Math.Round((double)monitorRate / wish);
        // With a picture for each refresh the swap keeps time, if only we are no slower; and systems round the rate down.
        return refreshes > 1 ? Math.Max(wish, monitorRate / refreshes) : monitorRate + 1;
    }

    void FollowDesktop()
    {
        if (Input.WasPressed(Key.F11) || (Input.IsHeld(Key.Alt) && Input.WasPressed(Key.Enter))) ToggleFullScreen();
        if (minimised != Raylib.IsWindowMinimized()) FrameLoop.NotifyPause(minimised = !minimised);
        if (focused != Raylib.IsWindowFocused()) FrameLoop.NotifyFocus(focused = !focused);
        if (!minimised) ReadSize();
    }

    /// <summary>
    /// The desktop's own full screen, which every window manager knows: it covers panels, and lets other windows before it.
    /// </summary>
    void ToggleFullScreen()
    {
        if (Raylib.IsWindowFullscreen())
        {
            Raylib.ToggleFullscreen();
            Raylib.SetWindowSize((int)windowed.Width, (int)windowed.Height);
            Raylib.SetWindowPosition((int)windowed.X, (int)windowed.Y);
            return;
        }
        var corner = Raylib.GetWindowPosition();
        windowed = new(corner.X, corner.Y, Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
        // At any other size the monitor would change its mode. But so large, the window must not reach into the next, or raylib takes that.
        var monitor = Raylib.GetCurrentMonitor();
        var monitorCorner = Raylib.GetMonitorPosition(monitor);
        // Nor may it cover this one: GNOME takes that for an old game's full screen, also on the way back, and never lets go of it.
        Raylib.SetWindowPosition((int)monitorCorner.X + 1, (int)monitorCorner.Y + 1);
        Raylib.SetWindowSize(Raylib.GetMonitorWidth(monitor), Raylib.GetMonitorHeight(monitor));
        Raylib.ToggleFullscreen();
        if (Raylib.GetCurrentMonitor() != monitor) Raylib.SetWindowMonitor(monitor);
    }

    static void ReadSize() => Screen.Resize(Raylib.GetRenderWidth(), Raylib.GetRenderHeight());

    void FitToMonitor(bool isSoftwareRendered)
    {
        var monitor = Raylib.GetCurrentMonitor();
        var (monitorWidth, monitorHeight) = (Raylib.GetMonitorWidth(monitor), Raylib.GetMonitorHeight(monitor));
        // Without a graphics card, more pixels than these cost frames.
        var tallest = isSoftwareRendered ? 1280 : int.MaxValue;
        var height = Math.Clamp((int)(monitorHeight * ShareOfMonitor), LeastHeight, tallest);
        var width = (int)(height * Screen.Reference.X / Screen.Reference.Y);
        // Only here, and of a monitor that has just told its size: raylib crashes when asked for the rate of one that is gone.
        if (!isSoftwareRendered && monitorWidth > 0) monitorRate = Raylib.GetMonitorRefreshRate(monitor);
        var corner = Raylib.GetMonitorPosition(monitor);
        Raylib.SetWindowMinSize(LeastWidth, LeastHeight);
        Raylib.SetWindowSize(width, height);
        Raylib.SetWindowPosition((int)corner.X + (monitorWidth - width) / 2, (int)corner.Y + (monitorHeight - height) / 2);
    }

    internal static unsafe SKBitmap ReadPixels()
    {
        Enter();
        Rlgl.DrawRenderBatchActive();
        var pixels = Rlgl.ReadScreenPixels(Screen.Width, Screen.Height);
        var picture = new SKBitmap(Screen.Width, Screen.Height, SKColorType.Rgba8888, SKAlphaType.Opaque);
        new ReadOnlySpan<byte>(pixels, picture.ByteCount).CopyTo(picture.GetPixelSpan());
        Raylib.MemFree(pixels);
        return picture;
    }

    /// <summary>Finds those of its functions that raylib does not offer.</summary>
    /// <returns>Whether it draws without a graphics card.</returns>
    static unsafe bool ConnectToDriver()
    {
        const int rendererName = 0x1F01;
        if (!NativeLibrary.TryLoad(OperatingSystem.IsWindows() ? "opengl32.dll" : "libGL.so.1", out var library)) return false;
        var getString = (delegate* unmanaged<int, nint>)NativeLibrary.GetExport(library, "glGetString");
        flush = NativeLibrary.GetExport(library, "glFlush");
        finish = NativeLibrary.GetExport(library, "glFinish");
        clear = NativeLibrary.GetExport(library, "glClear");
        drawBuffer = NativeLibrary.GetExport(library, "glDrawBuffer");
        readBuffer = NativeLibrary.GetExport(library, "glReadBuffer");
        var name = Marshal.PtrToStringUTF8(getString(rendererName)) ?? "";
        return name.Contains("llvmpipe") || name.Contains("softpipe") || name.Contains("Basic Render");
    }
}
