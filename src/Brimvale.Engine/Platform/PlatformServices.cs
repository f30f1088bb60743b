namespace Brimvale.Engine;

/// <summary>Each project imports its member, so that a caller just writes <c>Platform.Toaster</c>.</summary>
public static class CurrentRun
{
    static CurrentRun() => FrameLoop.Resetting += static () => Platform = new();

    public static PlatformServices Platform { get; private set; } = new();
}

/// <summary>
/// What the game asks of the machine it runs on. A run begins with the desktop's answers; another platform, or a test, puts in its own.
/// </summary>
public sealed class PlatformServices
{
    internal PlatformServices()
    {
        var desktop = new Desktop();
        Clipboard = desktop;
        Browser = desktop;
        Toaster = desktop;
        ShareSheet = desktop;
        Store = desktop;
        var accounts = new NoAccounts();
        GameService = accounts;
        SocialNetwork = accounts;
        Attribution = accounts;
        Backend = accounts;
    }

    public PlatformID Id { get; set; } = OperatingSystem.IsMacOS() ? PlatformID.MacOSX : Environment.OSVersion.Platform;

    /// <summary>Where this install keeps its files.</summary>
    public string DataFolder { get; set; } = Folders.User;

    /// <summary>Where the player looks for his pictures; empty if the system does not say.</summary>
    public string PicturesFolder { get; set; } =
        Environment.GetFolderPath(Environment.SpecialFolder.MyPictures, Environment.SpecialFolderOption.DoNotVerify);

    /// <summary>The player's language and region as the system names them, such as "fr_FR.UTF-8"; empty if it does not.</summary>
    public string Locale { get; set; } = Desktop.ReadLocale();
    public bool HasTouchScreen { get; set; }

    public IClipboard Clipboard { get; set; }
    public IBrowser Browser { get; set; }
    public IToaster Toaster { get; set; }
    public IShareSheet ShareSheet { get; set; }
    public IScreenSaver ScreenSaver { get; set; } = new DesktopScreenSaver();
    public INotifications Notifications { get; set; } = FrameLoop.Use<DesktopReminders>();
    public IPurchaseStore Store { get; set; }
    public IGameService GameService { get; set; }
    public ISocialNetwork SocialNetwork { get; set; }
    public IAttribution Attribution { get; set; }
    public IBackend Backend { get; set; }

    /// <summary>Null: there is none, and analytics are off.</summary>
    public IObjectStore? AnalyticsStore { get; set; }

    /// <summary>Only web addresses are passed on: the system's opener would just as well start a program.</summary>
    public bool OpenWebAddress(string address)
    {
        if (Uri.TryCreate(address, UriKind.Absolute, out var uri) && uri.Scheme is "http" or "https") return Browser.Open(uri);
        EngineLog.Warning($"\"{address}\" is no web address and is not opened.");
        return false;
    }
}
