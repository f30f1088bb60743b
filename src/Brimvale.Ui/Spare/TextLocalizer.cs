namespace KYR;

/// <summary>Keeps its label's text in the current language.</summary>
public class TextLocalizer([LocalizedText] string localizationId) : Component
{
    public virtual string GetLocalizationId() => localizationId;

    public virtual void Localize()
    {
        if (Node is not Label text) return;
        text.Text = Localization.Localize(GetLocalizationId());
        if (text.Style.Italic) text.Style = text.Style with { Bold = true };
    }

    public void OnLanguageChanged()
    {
        EngineLog.Info("LanguageChanged in text localizer");
        Localize();
    }

    protected override void OnEnable()
    {
        Localize();
        this.Listen(GameEventSystem.Events.localizationLoaded, OnLanguageChanged);
        this.Listen(GameEventSystem.Events.localizationChanged, OnLanguageChanged);
    }
}

/// <summary>For a text that says "tap" to a finger and "click" to a mouse.</summary>
public sealed class MultiPlatformTextLocalizer([LocalizedText] string localizationId, [LocalizedText] string pcLocalizationId)
    : TextLocalizer(localizationId)
{
    public override string GetLocalizationId() => Platform.HasTouchScreen ? base.GetLocalizationId() : pcLocalizationId;
}
