/*
 * Shows a dimmed portrait for each hero who should ready up, and lights it when that hero is
 * ready. The start of a preparation phase rebuilds the row and fills indicators; ShowReady then
 * uses up one entry per hero.
 */
namespace HUD;

/// <summary>Who of the group is ready, and who is being waited for.</summary>
public sealed class UI_PreparationGroupReady : HudWidget
{
    const float Side = 136;

    static readonly TextStyle Waiting = Texts.Number.Colored(Theme.Muted), Ready = Texts.Number.Colored(Theme.Good);

    readonly Row uiParent = new(150) { Alignment = Point.Top };
    readonly Dictionary<Character, (Portrait Portrait, Label State)> indicators = [];

    protected override void OnCreate() => rectTransform.Add(uiParent);

    protected override void OnEnable()
    {
        this.Listen(Events.preparationPhaseStarted, OnPreparationPhaseStarted);
        this.Listen(Events.characterReadyInPreparation, ShowReady);
        // The player's wish lights his portrait at once, ahead of any confirmation through the
        // event above.
        this.Listen(Events.playerWantsToBeReadyInPreparation, ShowReady);
    }

    void OnPreparationPhaseStarted(IPreparationPhase phase)
    {
        uiParent.DestroyChildren();
        indicators.Clear();
        // Comes after the clearing, so that the tutorial shows an empty row and no leftovers.
        if (InOnBoarding) return;
        foreach (var hero in phase.GetAllCharactersThatShouldReadyUp())
        {
            var portrait = uiParent.Add(new Portrait().Sized(Side, Side));
            portrait.Show(hero);
            portrait.Dim = true;
            var tag = portrait.Add(new Image(Frames.Hollow).At(Point.Bottom, 0, -40, 204, 56));
            indicators[hero] = (portrait, tag.Add(new Label("Not Ready", Waiting).Fill(12, 0, 12, 0)));
        }
    }

    void ShowReady(Character hero)
    {
        // Removing the entry makes it good for one use. A wish followed by its confirmation adds
        // only one check mark, and a hero without a portrait is ignored.
        if (!indicators.Remove(hero, out var indicator)) return;
        indicator.State.Text = "Ready";
        indicator.State.Style = Ready;
        indicator.Portrait.Dim = false;
        indicator.Portrait.Add(new Image(Icons.Get("check")).Centered(Point.TopRight, -12, -16, 64, 64));
        indicator.Portrait.PunchScale(0.2f, 0.3f);
    }
}
