using Brimvale.Engine.Sound.Playback;

namespace KYR;

// Components of a button.

/// <summary>A sound and events at the press and the release. The button itself sinks in and springs back.</summary>
public class GenericButton : Component
{
    bool pointerExited;

    public event Action? onPointerDown, onPointerUp;

    public bool playSound { get; init; } = true;
    public bool playSoundOnPointerUp { get; init; }
    public SFX? overrideGenericSFX { get; init; }

    /// <summary>Without one no sound plays.</summary>
    public MixerGroup? overrideAMG { get; init; }

    protected virtual SFX? GetSFX() => overrideGenericSFX;
    protected virtual MixerGroup? GetAMG() => overrideAMG;

    protected override void OnCreate()
    {
        var myButton = (Button)Node;
        myButton.Exited += () => pointerExited = true;
        myButton.Pressed += () =>
        {
            pointerExited = false;
            Announce(onPointerDown, sounds: !playSoundOnPointerUp);
        };
        myButton.Released += () => Announce(onPointerUp, sounds: playSoundOnPointerUp && !pointerExited);
    }

    void Announce(Action? listeners, bool sounds)
    {
        if (!IsRunning || !((Button)Node).IsInteractable) return;
        if (playSound && sounds) SFXSingletonPlayer.StaticPlay(GetSFX(), GetAMG());
        listeners?.Invoke();
    }
}

/// <summary>Opens a web address. Without one the button hides.</summary>
/// <param name="urlIsGameDataKey">The address is what the miscellaneous game data holds under <paramref name="url"/>.</param>
public sealed class URLButton(string url, bool urlIsGameDataKey = false) : Component
{
    string Address => urlIsGameDataKey ? SingletonBVAPI.API.miscGameDatasDictionary?.SafeGetValue(url) ?? "" : url;

    public void ChangeButtonURL(string newURL)
    {
        url = newURL;
        Node.Active = Address != "";
    }

    public void OpenURL() => Platform.OpenWebAddress(Address);

    protected override void OnCreate()
    {
        ((Button)Node).Clicked += OpenURL;
        ChangeButtonURL(url);
    }
}

public sealed class AnalyticsTrackedButton(string id) : Component
{
    public void SendEvent() => SingletonBVAPI.Events.TrackedPopupClicked.Invoke(new(id, PopupAction.yes));

    protected override void OnCreate() => ((Button)Node).Clicked += SendEvent;
}
