using System.Runtime.InteropServices;

namespace Brimvale.Engine;

/// <summary>What a player must read though the game has no window to show it in: on the console, or else by way of the system.</summary>
public static class LastWords
{
    const string Title = "Brimvale";
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(3);

    public static void Say(string text, bool isComplaint = true)
    {
        (isComplaint ? Console.Error : Console.Out).WriteLine(text);
        ShowWithoutConsole(text);
    }

    /// <summary>The runtime itself tells only a console why it ends the program.</summary>
    public static void SayWhenCrashing() => AppDomain.CurrentDomain.UnhandledException += static (_, crash) =>
    {
        const int MostLetters = 1200;
        var cause = $"{crash.ExceptionObject}";
        ShowWithoutConsole($"""
            The game has crashed. What you had done until then is kept: just start it again.
            If it happens again, please tell those who gave you the game:

            {(cause.Length > MostLetters ? cause[..MostLetters] + "…" : cause)}
            """);
    };

    static void ShowWithoutConsole(string text)
    {
        if (OperatingSystem.IsWindows()) Windows.Show(text);
        else if (Console.IsErrorRedirected && OperatingSystem.IsLinux()) ShowOnDesktop(text);
    }

    static void ShowOnDesktop(string text)
    {
        try
        {
            Task.Run(() => DesktopReminders.Notify(Title, text)).Wait(Patience);
        }
        catch (AggregateException)
        {
            // Nobody is at a desktop. Whoever redirected the complaints will find the text there.
        }
    }

    static class Windows
    {
        const int ErrorOutput = -12, File = 1, Pipe = 3;

        /// <summary>A window program has a console only if it was built as a console program; but its output may be redirected.</summary>
        public static void Show(string text)
        {
            if (GetConsoleWindow() == 0 && GetFileType(GetStdHandle(ErrorOutput)) is not (File or Pipe)) MessageBox(0, text, Title, 0);
        }

        [DllImport("kernel32")] static extern nint GetConsoleWindow();
        [DllImport("kernel32")] static extern nint GetStdHandle(int which);
        [DllImport("kernel32")] static extern int GetFileType(nint handle);
        [DllImport("user32", CharSet = CharSet.Unicode)] static extern void MessageBox(nint owner, string text, string title, uint type);
    }
}
