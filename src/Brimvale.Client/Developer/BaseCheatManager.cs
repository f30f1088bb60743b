using Brimvale.Client.Developer;

namespace KYR;

/// <summary>
/// The developer menu: a drag from the lower right corner to the upper left, F1 or F7 opens and closes it. Meanwhile game time stands still
/// and the game's own interface hears nothing. It is there for the developer's profile only, and switches itself off for any other.
/// </summary>
public partial class BaseCheatManager : KYRMono
{
    const string ProfileVariable = "BRIMVALE_CHEAT_PROFILE", DefaultProfile = "Qvx7pLr92K";
    const float Corner = 0.25f;

    static readonly CheatCategory[] CategoryValues = Enum.GetValues<CheatCategory>();

    static bool supercheatActivated;
    static CallBuilder? lastBuilder;

    bool touchedDown;
    float beforeShowTimeScale = 1;
    CallBuilder? builder;

    static BaseCheatManager() =>
        FrameLoop.Resetting += () =>
        {
            supercheatActivated = false;
            lastBuilder = null;
            keysActive = true;
        };

    /// <summary>The one profile that may cheat. Null for players: their profile's name opens nothing, whatever it is.</summary>
    public static string? cheatProfileName => !DeveloperMode.IsOn ? null
        : Environment.GetEnvironmentVariable(ProfileVariable) is { Length: > 0 } chosen ? chosen : DefaultProfile;

    public static bool CanCheat => supercheatActivated || PlayerData.CurrentProfileName == cheatProfileName;

    /// <summary>Off, no key opens the menu or runs an operation.</summary>
    public static bool keysActive { get; set; } = true;

    public bool IsListeningInputs { get; set; }

    public bool Show
    {
        get;
        set
        {
            var before = field;
            field = value && CanCheat;
            builder = null;
            if (field == before) return;
            if (field)
            {
                beforeShowTimeScale = Time.Scale;
                Time.Scale = 0;
            }
            // An operation may have set another one meanwhile, or paused the game.
            else if (Time.Scale == 0 && TimeScale.pauseCount == 0) Time.Scale = beforeShowTimeScale;
        }
    }

    [CheatFunction(CheatCategory.Global, autoClose: true)]
    public static void RepeatLastCheat()
    {
        if (lastBuilder is not null) lastBuilder.ExecuteAgain();
        else CheatMessages.Display("No previous cheat");
    }

    /// <summary>Until the game ends.</summary>
    [CheatFunction(CheatCategory.Global, autoClose: true)]
    public static void ActiveCheatsForOtherProfiles() => supercheatActivated = true;

    public void ListenInputs(bool listen)
    {
        IsListeningInputs = listen;
        Enabled = listen;
    }

    /// <summary>One without parameters runs at once; for another the menu asks first.</summary>
    public void Call(CheatInfo cheatInfo)
    {
        if (cheatInfo.method.GetParameters().Length > 0) builder = GetBuilder(cheatInfo);
        else EngineLog.Guard(() => cheatInfo.Execute());
    }

    protected virtual CallBuilder GetBuilder(CheatInfo cheatInfo) => new(cheatInfo);
    protected virtual bool ShouldShowCategory(CheatCategory category) => true;
    protected virtual bool ShouldShowCheat(string methodName) => CheatSettings.Instance?.cheatsToHide.Contains(methodName) != true;

    protected override void OnCreate() =>
        Node.Listen(GameEventSystem.Events.onProfileSelected, () =>
        {
            IsListeningInputs = CanCheat;
            Enabled = CanCheat;
        });

    protected override void OnEnable()
    {
        if (!CanCheat)
        {
            Enabled = false;
            return;
        }
        IsListeningInputs = true;
        foreach (var shortcut in CheatSettings.CheatInfos.Count > 0 ? CheatSettings.Instance?.cheatShortcuts ?? [] : [])
        {
            if (shortcut.cheatInfo is null)
                EngineLog.Warning($"Shortcut {shortcut.name} ({shortcut.key}) refers to an unknown function");
        }
        BuildCanvas();
    }

    protected override void OnDisable()
    {
        Show = IsListeningInputs = UiSystem.Current.KeysAreTaken = false;
        canvas?.Destroy();
        canvas = null;
    }

    protected override void Step()
    {
        UiSystem.Current.KeysAreTaken = Show || builder is not null;
        if (!IsListeningInputs) return;
        ReadPointer();
        ReadKeys();
        DrawAll();
    }

    void ReadPointer()
    {
        var place = Input.Pointer / Screen.Size;
        var right = 1 - Corner;
        if (Input.PointerPressed) touchedDown = place.X > right && place.Y < Corner;
        if (touchedDown && Input.Touches is [{ Phase: TouchPhase.Ended }, ..] && place.X < Corner && place.Y > right) Show = !Show;
    }

    void ReadKeys()
    {
        if (!keysActive) return;
        if (Input.WasPressed(Key.F1) || Input.WasPressed(Key.F7)) Show = !Show;
        // What is typed into a field is no short cut.
        if (builder is not null || UiSystem.Current.Focus is not null) return;
        foreach (var shortcut in CheatSettings.Instance?.cheatShortcuts ?? [])
        {
            if (!Input.WasPressed(shortcut.key)) continue;
            if (shortcut.cheatInfo is { } cheat) Start(cheat);
            else CheatMessages.Display($"Cheat shortcut {$"{shortcut.key}".InBold()} linked to unknown function {shortcut.name.InRed()}");
            if (builder is not null) return;
        }
    }

    void Start(CheatInfo cheat)
    {
        if (cheat.autoCloseMenu) Show = false;
        Call(cheat);
    }
}

/// <summary>The game's own developer menu, of which there is one.</summary>
public sealed class BrimvaleCheatManager : BaseCheatManager
{
    static BrimvaleCheatManager? instance;

    public static BrimvaleCheatManager Instance
    {
        get
        {
            if (instance.Exists()) return instance;
            var node = new Node("CheatManager");
            node.MakePersistent();
            return instance = node.Attach<BrimvaleCheatManager>();
        }
    }
}
