namespace Brimvale.Client.Tests.Ui;

public sealed class LocalizationTests : WindowTest
{
    const string First = """
        <localizationData>
          <loc><id>go</id><EN>Walk</EN></loc><loc><id>only</id><FR>Seul</FR></loc><loc><EN>No key</EN></loc>
          <loc><id>now</id><EN>%c:gold%now%ce% %c:mauve%or%ce% %c:Gold%never%ce%</EN><IW>%c:gold%עכשיו%ce%</IW></loc>
        </localizationData>
        """;
    const string Second = "<localizationData><loc><id>go</id><EN>Go</EN><FR>Allez</FR><AR>انطلق</AR></loc></localizationData>";

    [Theory]
    [InlineData("de_DE.UTF-8", null, Language.French)]
    [InlineData("en-GB", null, Language.English)]
    [InlineData("", null, Language.English)]
    [InlineData("he_IL", null, Language.Hebrew)]
    [InlineData("zh_TW", null, Language.ChineseTraditional)]
    [InlineData("fr_FR", 1, Language.English)]
    [InlineData("en_US", 7, Language.English)]
    public void The_language_is_the_saved_one_or_the_devices_or_the_first(string locale, int? saved, Language expected)
    {
        Platform.Locale = locale;
        if (saved is not null) Preferences.Shared.SetInt("chosenLanguage", saved.Value);
        Assert.Equal(expected, Define(First).CurrentLanguage);
    }

    [Theory]
    [InlineData(Language.English, "go", "Go")]
    [InlineData(Language.French, "go", "Allez")]
    [InlineData(Language.Arabic, "go", "انطلق")]
    [InlineData(Language.English, "only", "")]
    [InlineData(Language.English, "missing", "missing")]
    [InlineData(Language.English, "now", "<color=#FFFF00FF>now</color> <color=#FFFFFF>or</color> %c:Gold%never%ce%")]
    [InlineData(Language.Hebrew, "now", "<color=#FFFF00FF>עכשיו</color>")]
    public void A_label_follows_the_language(Language language, string key, string text)
    {
        var settings = Define(First, Second);
        var label = new Label("", Art.Interface.Texts.Body);
        label.Attach(new TextLocalizer(key));
        settings.CurrentLanguage = language;
        Assert.Equal(text, label.Text);
    }

    [Theory]
    [InlineData("localization.xml", true)]
    [InlineData("brimvale.deps.json", false)]
    [InlineData("absent.xml", false)]
    public void Files_are_read_once_also_when_they_are_of_no_use(string file, bool good)
    {
        Assets.Define(() => new Localization { localisationFilesPath = [file] });
        Canvas.Listen(GameEventSystem.Events.localizationChanged, () => Heard.Add(Localization.Localize("Ok")));
        Canvas.Listen(GameEventSystem.Events.localizationLoaded, Note("loaded"));
        Assert.Equal("YesNo", Localization.Localize("Yes") + Localization.Localize("No"));
        Run.Step();
        Assert.Equal(good ? ["Ok", "loaded"] : ["Ok"], Heard);
        Assert.Equal((good, good ? 0 : 1), (Localization.HasKey("Cancel"), Run.Errors.Count()));
    }

    static Localization Define(params string[] files)
    {
        Assets.Define(() => new Localization
        {
            supportedLanguages = [Language.French, Language.English, Language.Hebrew, Language.ChineseTraditional],
            fileSource = eLocalizationFilesSource.assets, localisationFiles = files, textColors = new(new ColorName("gold", new(1, 1, 0))),
        });
        return Localization.Instance!;
    }
}
