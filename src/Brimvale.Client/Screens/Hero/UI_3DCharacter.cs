using Brimvale.Art.Dioramas;

namespace BV.UI;

/// <summary>The player's hero in what he wears now, for a page that has no showroom behind it. Pop-ups hide him.</summary>
public sealed class UI_3DCharacter : RectNode
{
    const float HeroYaw = 168, FadeSeconds = 0.15f;

    readonly Diorama model = new(new(0, 1.02f, 0), 2.25f, pitch: 6);
    readonly StagedHero character;
    int popupCount;

    public UI_3DCharacter() : base(nameof(UI_3DCharacter))
    {
        Add(model.Stage);
        Add(model.Inked());
        character = new(model.Stage, HeroYaw);
        var events = SingletonBVAPI.Events;
        this.Follow(RefreshCharacter,
            events.careerChanged, events.characterLoaded, events.characterCustoChanged, events.equipmentInstanceWorn);
        this.Listen(events.UIPopupOpening, GlobalHide);
        this.Listen(events.UIPopupClosed, GlobalShow);
    }

    public void RefreshCharacter() => character.DressAsPlayer(BVCharacterController.CurrentCareerType);

    /// <summary>He comes back when as many pop-ups have closed as have opened.</summary>
    public void GlobalHide() => Show(++popupCount <= 0);

    public void GlobalShow() => Show(--popupCount <= 0);

    protected override void Step(float realSeconds) =>
        model.IsFilmed = Opacity > 0 && ScreenRect.Max.X > 0 && ScreenRect.Min.X < Screen.Size.X;

    void Show(bool show) => this.FadeTo(show ? 1 : 0, FadeSeconds).InRealTime();
}
