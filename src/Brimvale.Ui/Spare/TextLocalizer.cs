namespace KYR;

/// <summary>Keeps its label's text in the current language.</summary>
public class TextLocalizer(string localizationId) : Component
{
    public virtual string GetLocalizationId() => localizationId;

    public virtual void Localize()
    {
        if (Node is not Label text) return;
        text.Text = Localization.Localize(GetLocalizationId());
        if (text.Style.Italic) text.Style = text.Style with { Bold = true };
    }

    protected override void OnEnable() =>
        this.Follow(Localize, GameEventSystem.Events.localizationLoaded, GameEventSystem.Events.localizationChanged);
}

/// <summary>For a text that says "tap" to a finger and "click" to a mouse.</summary>
public sealed class MultiPlatformTextLocalizer(string localizationId, string pcLocalizationId) : TextLocalizer(localizationId)
{
    public override string GetLocalizationId() => Platform.HasTouchScreen ? base.GetLocalizationId() : pcLocalizationId;
}
