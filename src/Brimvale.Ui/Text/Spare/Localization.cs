using System.Diagnostics.CodeAnalysis;
using System.Xml;
using System.Xml.Linq;

namespace KYR;

public enum eLocalizationFilesSource { streamingAssets, assets }

/// <summary>Texts by key, in the player's language. Labels order and shape right-to-left text themselves, so nothing here does.</summary>
public sealed class Localization : ScriptableObjectSingleton<Localization>
{
    const int LongestExcerpt = 200;

    /// <summary>Its place among the supported ones; -1: none was chosen.</summary>
    static readonly SavedInt ChosenLanguage = new("chosenLanguage", -1, shared: true);

    readonly Dictionary<string, string> dictionary = [];
    List<XDocument>? loaded;
    Language? currentLanguage;

    static Localization() => FrameLoop.Resetting += () => dontWarnOnMissingKeys = false;

    public static bool dontWarnOnMissingKeys { get; set; }

    public Language[] supportedLanguages { get; set; } = [];
    public TextColors textColors { get; init; } = new();
    public eLocalizationFilesSource fileSource { get; init; }

    public bool SourceIsAssets() => fileSource == eLocalizationFilesSource.assets;
    public bool SourceIsStreamingAssets() => fileSource == eLocalizationFilesSource.streamingAssets;

    /// <summary>The files' texts, for the source <c>assets</c>.</summary>
    public string[] localisationFiles { get; init; } = [];

    /// <summary>From the program's folder, for the source <c>streamingAssets</c>.</summary>
    public string[] localisationFilesPath { get; init; } = [];

    public static bool HasAnyKey => HasAsset && Instance!.dictionary.Count > 0;
    public List<string> LocalizationKeys => [.. dictionary.Keys];

    public static Language SupportedSystemLanguage
    {
        get
        {
            var device = LocalizationHelpers.DeviceLanguage;
            var offered = Instance?.supportedLanguages ?? [];
            var (language, reason) = offered switch
            {
                [] => (Language.English, "Returning default language "),
                _ when offered.Contains(device) => (device, "Returning the device's language : "),
                _ => (offered[0], "Returning first language : "),
            };
            EngineLog.Info($"{reason}{language}");
            return language;
        }
    }

    /// <summary>Writing it is not saved.</summary>
    public Language CurrentLanguage
    {
        get => currentLanguage ?? (CurrentLanguage = SavedLanguage ?? SupportedSystemLanguage);
        set
        {
            if (currentLanguage == value) return;
            EngineLog.Info($"Setting currentLanguage with {value}");
            LoadLanguage(currentLanguage = value);
        }
    }

    /// <summary>They are read once, also if that fails.</summary>
    public IReadOnlyList<XDocument> documents =>
        loaded ??= SourceIsAssets() ? [.. localisationFiles.Select(Parse)] : ReadFiles();

    Language? SavedLanguage => ChosenLanguage.Value is >= 0 and var index && index < supportedLanguages.Length
        ? supportedLanguages[index]
        : null;

    /// <summary>The game's own: English alone.</summary>
    public static void Define() => Assets.Define(() => new Localization
    {
        supportedLanguages = [Language.English],
        localisationFilesPath = ["localization.xml"],
        textColors = new(new("gold", Theme.Gold.Shade), new("green", Kit.Gain), new("red", Kit.Loss)),
    });

    public static bool HasKey(string key) => HasAsset && Instance!.dictionary.ContainsKey(key);

    /// <summary>A key without a text stands for itself.</summary>
    [return: NotNullIfNotNull(nameof(key))]
    public static string? Localize(string? key)
    {
        if (Instance is not { } settings)
        {
            EngineLog.Warning("Localization instance is null");
            return key;
        }
        if (string.IsNullOrEmpty(key)) return key;

        _ = settings.CurrentLanguage;
        if (!settings.dictionary.TryGetValue(key, out var text) && !dontWarnOnMissingKeys)
            EngineLog.Warning($"Localization key not found: '{key}'");
        return ColorizeText(text ?? key);
    }

    public static string ColorizeText(string text) =>
        text.Contains("%ce%", StringComparison.Ordinal) && Instance is { } settings ? settings.textColors.Colorize(text) : text;

    public void LoadLanguage(Language? language)
    {
        EngineLog.Info("Load language on Localization");
        if (language?.ToIsoCode() is not { } code) return;
        dictionary.Clear();
        foreach (var entry in documents.Elements("localizationData").Elements("loc"))
            if (entry.Element("id")?.Value is { Length: > 0 } key) dictionary[key] = entry.Element(code)?.Value ?? "";
        GameEventSystem.Events.localizationChanged.Invoke();
    }

    public void UpdateLanguageSystems(Language[] languages) => supportedLanguages = [.. languages.Where(supportedLanguages.Contains)];

    /// <summary>A reader that is made this way refuses document types, and with them foreign entities.</summary>
    internal static XDocument Parse(string xml)
    {
        using var reader = XmlReader.Create(new StringReader(xml));
        return XDocument.Load(reader);
    }

    List<XDocument> ReadFiles()
    {
        try
        {
            List<XDocument> read = [.. localisationFilesPath.Select(name => ReadFile(Path.Combine(AppContext.BaseDirectory, name)))];
            new Node("Localization loader").Attach<Announcer>();
            return read;
        }
        catch (Exception failure) when (failure is XmlException or IOException)
        {
            EngineLog.Error($"Error when loading XML : {failure.Message}");
            return [];
        }
    }

    static XDocument ReadFile(string path)
    {
        EngineLog.Info($"Loading {path}");
        var text = File.ReadAllText(path);
        EngineLog.Info($"XML Starts with {text[..Math.Min(text.Length, LongestExcerpt)]}");
        return Parse(text[Math.Max(0, text.IndexOf('<'))..]);
    }

    sealed class Announcer : Component
    {
        protected override void OnCreate() => StartRoutine(Announce());

        IEnumerator Announce()
        {
            yield return Wait.EndOfFrame;
            GameEventSystem.Events.localizationLoaded.Invoke();
            Node.Destroy();
        }
    }
}
