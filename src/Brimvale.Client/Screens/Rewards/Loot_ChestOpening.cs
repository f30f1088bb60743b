using Brimvale.Art.Sounds;
using Brimvale.Engine.Sound.Sketches;

namespace BV.UI;

/// <summary>
/// One piece of loot. It rises from the chest, stands there large until the next tap, and then goes to the others as a small tile.
/// </summary>
public abstract class Loot_ChestOpening : RectNode
{
    const float RiseSeconds = 0.45f, RiseFrom = -560, ShrinkSeconds = 0.2f, SkipSpeed = 2.5f, LargestTile = 1.5f;

    readonly RectNode tile;
    CustomGridLayoutGroup? layout;
    float age, speed = 1;

    /// <param name="ground">The small tile's.</param>
    protected Loot_ChestOpening(Picture ground, Picture? icon, string amount)
    {
        tile = new Image(ground) { Opacity = 0 }.With(
            new Image(icon).Sized(Side.Usual * 0.72f, Side.Usual * 0.72f),
            new Label(amount, Texts.LargeNumber).At(Point.Bottom, 0, -18, Side.Usual, 50));
        this.Sized(Side.Usual, Side.Usual).With(stage.Sized(0, 0), tile);
    }

    /// <summary>Its reveal is over.</summary>
    public bool isDisplayed { get; protected set; }

    /// <summary>Its large picture, about the middle.</summary>
    protected RectNode stage { get; } = new();

    /// <summary>What colour it gives the room.</summary>
    public abstract Ramp Color { get; }

    protected abstract SoundPlan Sound { get; }

    public virtual void Spawn()
    {
        GameAudio.Play(Sound);
        Reveal(0);
    }

    /// <summary>Hurries the reveal.</summary>
    public void SkipAnim() => speed *= SkipSpeed;

    public virtual void GoToLayout(CustomGridLayoutGroup layout)
    {
        isDisplayed = true;
        Join(layout);
        stage.FadeTo(0, ShrinkSeconds).Then(() => stage.Active = false);
        stage.ScaleTo(0.3f, ShrinkSeconds);
        tile.FadeTo(1, ShrinkSeconds);
    }

    /// <summary>As a small tile it glides there.</summary>
    public void Join(CustomGridLayoutGroup layout) => (this.layout = layout).AddChild(this);

    /// <param name="seconds">Since it came out.</param>
    protected virtual void Reveal(float seconds)
    {
        var t = Math.Min(1, seconds / RiseSeconds);
        stage.AnchoredPosition = new(0, RiseFrom * (1 - Ease.OutBack.Apply(t)));
        stage.Scale = new(float.Lerp(0.15f, 1, Ease.OutCubic.Apply(t)));
        stage.Opacity = Math.Min(1, t * 4);
    }

    protected override void Step(float realSeconds)
    {
        if (layout is null) Reveal(age += Time.Delta * speed);
        else
        {
            var cell = layout.Size / new Vector2(layout.columns, layout.rows);
            var fitting = MathF.Min(cell.X / (Side.Usual + Gap.Usual), cell.Y / (Side.Usual + Gap.Group));
            Scale = Vector2.Lerp(Scale, new(MathF.Min(LargestTile, fitting)), MathF.Min(1, layout.sortingLerpRate * Time.Delta));
        }
    }

    /// <summary>Something of the stage that pops up later than the rest.</summary>
    protected static void PopIn(RectNode node, float seconds, float from)
    {
        var t = Math.Clamp((seconds - from) / 0.25f, 0, 1);
        node.Scale = new(float.Lerp(0.5f, 1, Ease.OutBack.Apply(t)));
        node.Opacity = t;
    }
}

/// <summary>A currency or a resource, and what the player has of it now.</summary>
public sealed class Resource_ChestOpening : Loot_ChestOpening
{
    const float CountAfter = 0.5f;

    readonly BumpValue totalText = new(Texts.SmallTitle)
    {
        prefix = "Total: ", incrementCurve = AnimationCurve.Linear(0, 0, 0.6f, 1), bumpStrength = 0.12f,
    };
    readonly int amount, total;

    public Resource_ChestOpening(Resource resource, int resourceAmount, int totalResources) : this(
        resource.Name, resource.Description, resource.GetSprite(), resourceAmount, totalResources,
        resource.Rarity.Ramp, resource.Rarity.Tile, LootSounds.Crystal)
    {
        if (resource.Rarity == ResourceRarity.Glorious) stage.Add(Kit.Halo(Theme.Sun, 1100, 0.7f)).SiblingIndex = 0;
    }

    /// <param name="meaning">What it is for.</param>
    Resource_ChestOpening(
        string name, string meaning, Picture? icon, int amount, int total, Ramp color, Picture ground, SoundPlan sound) :
        base(ground, icon, Counter.Grouped(amount))
    {
        this.amount = amount;
        this.total = total;
        Color = color;
        Sound = sound;
        stage.With(
            new Image(Mounts.Glow) { Additive = true, Tint = Color.Base }.Sized(900, 900),
            new Column(Gap.Tight).Centered(Point.Center, 0, Side.Large / 2 + 124, 900, 200).With(
                new Label(name, Texts.Title), Kit.Paragraph(meaning, Texts.Number)),
            new Image(ground).Sized(Side.Large, Side.Large).With(new Image(icon).Sized(Side.Large * 0.74f, Side.Large * 0.74f)),
            new Label($"+{Counter.Grouped(amount)}", Texts.Headline).Centered(Point.Center, 0, -Side.Large / 2 - 16, 900, 140),
            totalText.Centered(Point.Center, 0, -Side.Large / 2 - 128, 900, 70));
    }

    public override Ramp Color { get; }

    protected override SoundPlan Sound { get; }

    public static Resource_ChestOpening Gold(int amount) => new(
        "Gold", "Pays for training and on the market.",
        UISettings.Instance!.GetResourceIllustration("SoftCurrency"), amount, (int)BVCharacterController.Hero.Inventory.SoftCurrency,
        Theme.Gold, Mounts.Tile(Theme.Night), LootSounds.Coin);

    public static Resource_ChestOpening Crystal(int amount) => new(
        "Crystals", "For the shop's finer things.",
        UISettings.Instance!.GetResourceIllustration("HardCurrency"), amount, (int)BVCharacterController.Hero.Inventory.HardCurrency,
        Theme.Wizard, Mounts.Tile(Theme.Night), LootSounds.Crystal);

    public override void Spawn()
    {
        base.Spawn();
        totalText.SetText($"Total: {Counter.Grouped(total - amount)}");
        totalText.SetValues(total - amount, total, playAnim: false);
        Tween.Run(this, nameof(totalText), CountAfter, _ => { }).InRealTime().Then(totalText.PlayAnim);
        isDisplayed = true;
    }

    public override void GoToLayout(CustomGridLayoutGroup layout)
    {
        base.GoToLayout(layout);
        totalText.EndAnim();
        totalText.Active = false;
    }
}
