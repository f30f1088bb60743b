namespace Brimvale.Engine;

/// <summary>
/// What the game asks of the machine it runs on. A run begins with the desktop's answers; another platform, or a test, puts in its own.
/// </summary>
public static class Platform
{
    static Platform()
    {
        UseDesktop();
        FrameLoop.Resetting += UseDesktop;
    }

    public static PlatformID Id => OperatingSystem.IsMacOS() ? PlatformID.MacOSX : Environment.OSVersion.Platform;

    /// <summary>Where this install keeps its files.</summary>
    public static string DataFolder { get; set; } = null!;

    /// <summary>Where the player looks for his pictures; empty if the system does not say.</summary>
    public static string PicturesFolder { get; set; } = null!;

    /// <summary>The player's language and region as the system names them, such as "fr_FR.UTF-8"; empty if it does not.</summary>
    public static string Locale { get; set; } = null!;
    public static bool HasTouchScreen { get; set; }

    public static IClipboard Clipboard { get; set; } = null!;
    public static IBrowser Browser { get; set; } = null!;
    public static IToaster Toaster { get; set; } = null!;
    public static IShareSheet ShareSheet { get; set; } = null!;
    public static IScreenSaver ScreenSaver { get; set; } = null!;
    public static INotifications Notifications { get; set; } = null!;
    public static IPurchaseStore Store { get; set; } = null!;
    public static IGameService GameService { get; set; } = null!;
    public static ISocialNetwork SocialNetwork { get; set; } = null!;
    public static IAttribution Attribution { get; set; } = null!;
    public static IBackend Backend { get; set; } = null!;

    /// <summary>Null: there is none, and analytics are off.</summary>
    public static IObjectStore? AnalyticsStore { get; set; }

    /// <summary>Only web addresses are passed on: the system's opener would just as well start a program.</summary>
    public static bool OpenWebAddress(string address)
    {
        if (Uri.TryCreate(address, UriKind.Absolute, out var uri) && uri.Scheme is "http" or "https") return Browser.Open(uri);
        EngineLog.Warning($"\"{address}\" is no web address and is not opened.");
        return false;
    }

    static void UseDesktop()
    {
        var desktop = new Desktop();
        var accounts = new NoAccounts();
        DataFolder = Folders.User;
        Locale = Desktop.ReadLocale();
        HasTouchScreen = false;
        PicturesFolder = Environment.GetFolderPath(Environment.SpecialFolder.MyPictures, Environment.SpecialFolderOption.DoNotVerify);
        Clipboard = desktop;
        Browser = desktop;
        Toaster = desktop;
        ShareSheet = desktop;
        Store = desktop;
        GameService = accounts;
        SocialNetwork = accounts;
        Attribution = accounts;
        Backend = accounts;
        Notifications = FrameLoop.Use<DesktopReminders>();
        ScreenSaver = new DesktopScreenSaver();
        AnalyticsStore = null;
    }
}
