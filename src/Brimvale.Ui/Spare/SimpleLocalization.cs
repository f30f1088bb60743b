namespace KYR;

/// <summary>The texts of one file, for a scene that brings its own. <see cref="Localization"/> serves the game.</summary>
public sealed class SimpleLocalization : Component
{
    static SimpleLocalization? live;

    readonly Dictionary<string, string> dictionary = [];
    Language currentLanguage;

    static SimpleLocalization() => FrameLoop.Resetting += () => OnLanguageChanged = null;

    public static event Action? OnLanguageChanged;

    /// <summary>The newest; null: no scene holds one.</summary>
    public static SimpleLocalization? instance => live.Exists() ? live : null;

    public static Language SupportedSystemLanguage => instance?.supportedLanguages.Contains(LocalizationHelpers.DeviceLanguage) == true
        ? LocalizationHelpers.DeviceLanguage
        : Language.English;

    public Language[] supportedLanguages { get; init; } = [];
    public TextColors textColors { get; init; } = new();

    /// <summary>Its text, as XML; null: there is none, and each key stands for itself.</summary>
    public string? localisationFile { get; set; }

    public List<string> LocalizationKeys => [.. dictionary.Keys];

    /// <summary>Writing it is not saved.</summary>
    public Language CurrentLanguage
    {
        get => currentLanguage;
        set
        {
            if (value == currentLanguage) return;
            LoadLanguage(currentLanguage = value);
            EngineLog.Info($"Current language : {value}");
        }
    }

    public static void UpdateLocalizationFile(string? textAsset)
    {
        if (instance is not { } texts) return;
        texts.localisationFile = textAsset;
        texts.LoadLanguage(texts.currentLanguage);
    }

    public static string? Localize(string? key)
    {
        if (instance is not { } texts)
        {
            EngineLog.Warning("Localization instance is null");
            return key;
        }
        if (key is null) return null;
        if (!texts.dictionary.TryGetValue(key, out var text)) EngineLog.Warning($"Localization key not found: '{key}'");
        return ColorizeText(text ?? key);
    }

    public static string ColorizeText(string text) => instance?.textColors.Colorize(text) ?? text;

    public void LoadLanguage(Language language)
    {
        dictionary.Clear();
        var root = localisationFile is null ? null : Localization.Parse(localisationFile).Element("localizationData");
        foreach (var entry in root?.Elements("localization") ?? [])
        {
            if (entry.Element("id")?.Value is { Length: > 0 } key && entry.Element($"{language}")?.Value is { Length: > 0 } text)
                dictionary[key] = text;
        }
        OnLanguageChanged?.Invoke();
    }

    protected override void OnCreate()
    {
        instance?.Destroy();
        live = this;
        Node.MakePersistent();
        LoadLanguage(currentLanguage = SupportedSystemLanguage);
    }
}
