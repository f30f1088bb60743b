namespace BV.UI;

/// <summary>
/// Where rewards are shown: a dark room that takes the colour of what is on show, a halo behind it, and a hint at the foot.
/// </summary>
public sealed class RewardRoom : RectNode
{
    const float MoodSeconds = 0.35f, Strength = 0.42f;

    readonly Image light = new(Mounts.Glow) { Tint = Theme.Night.Base };
    readonly RectNode haloPlace;
    RectNode? halo;
    Ramp? mood;

    /// <param name="haloHeight">Above the window's middle.</param>
    /// <param name="tapped">For a tap anywhere that no button catches.</param>
    public RewardRoom(float haloHeight, Action tapped)
    {
        haloPlace = new RectNode().Centered(Point.Center, 0, haloHeight, 0, 0);
        this.With(
            new Button(Picture.Solid, tapped) { Name = "Room", Tint = Theme.Night.Deep, PressedScale = 1, Cursor = CursorShape.Arrow }
                .FillWindow(),
            light.FillSides().Strip(Point.Center, 3000, haloHeight * 0.6f, margin: -760),
            haloPlace);
    }

    /// <param name="share">How much light the moment deserves.</param>
    public void SetMood(Ramp color, float share = 1)
    {
        if (mood == color) return;
        mood = color;
        light.TintTo(color.Deep, MoodSeconds);
        if (halo is { } old) old.FadeTo(0, MoodSeconds).Then(old.Destroy);
        halo = haloPlace.Add(Kit.Halo(color.Base, 2100, Strength * share));
        halo.Opacity = 0;
        halo.Scale = new(0.6f);
        halo.FadeTo(1, MoodSeconds);
        halo.ScaleTo(1, MoodSeconds).Eased(Ease.OutCubic);
    }

    /// <summary>Over all that its parent holds.</summary>
    public void Flash(Color color, float strength, float seconds = 0.4f)
    {
        var flash = ParentRect!.Add(new Image(Picture.Solid) { Additive = true, Tint = color, Opacity = strength }.FillWindow());
        flash.FadeTo(0, seconds).Then(flash.Destroy);
    }
}

/// <summary>Breathes, so that it is seen to ask for a tap.</summary>
public sealed class PulsingHint(string text) : Label(text, Texts.Heading)
{
    protected override void Step(float realSeconds)
    {
        base.Step(realSeconds);
        Tint = Color.White.WithAlpha((MathF.Sin(4 * Time.Now) + 1) / 2);
    }
}
