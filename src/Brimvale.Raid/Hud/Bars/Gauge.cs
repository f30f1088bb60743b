namespace HUD;

/// <summary>The picture of a life bar: health, a shield along its top, and pale stretches for what is just being lost or gained.</summary>
public sealed class Gauge : Image
{
    const float ShieldShare = 0.42f;

    static readonly Color Loss = Color.Hex(0xFFF3D0), Gain = Color.Hex(0xE4FFB0);

    readonly Image change = new(HudPictures.Pill), shieldChange = new(HudPictures.Pill) { Tint = Theme.Mana.Base };
    readonly Image shield = new(Frames.Bar(Theme.Ward));

    public Gauge() : base(Frames.Track)
    {
        var top = new RectNode { AnchorMin = new(0, 1 - ShieldShare) }.With(shieldChange, shield);
        Inside = Add(new RectNode().Fill(4)).With(change, Health, top);
        Show(1, 1, 0, 0);
    }

    public RectNode Inside { get; }
    public Image Health { get; } = new();

    /// <summary>All in shares of the full health. The drawn values are on their way to the real ones.</summary>
    public void Show(float drawnHealth, float realHealth, float drawnShield, float realShield)
    {
        Health.FillAmount = MathF.Min(drawnHealth, realHealth);
        change.FillAmount = drawnHealth == realHealth ? 0 : MathF.Max(drawnHealth, realHealth);
        change.Tint = drawnHealth > realHealth ? Loss : Gain;
        shield.FillAmount = realShield;
        shieldChange.FillAmount = drawnShield > realShield ? drawnShield : 0;
    }
}

/// <summary>Health and shield as they are drawn, sliding after the real values.</summary>
public struct LifeSlide(float seconds)
{
    float fromHealth, fromShield, elapsed;

    public float Health { get; private set; }
    public float Shield { get; private set; }
    public int TargetHealth { get; private set; }
    public int TargetShield { get; private set; }

    public void JumpTo(int health, int shield)
    {
        Health = health;
        Shield = shield;
        Begin(health, shield);
    }

    /// <summary>Goes on from the drawn values, so that a second hit never makes the gauge jump. A new shield is there at once.</summary>
    public void Begin(int health, int shield, float pause = 0)
    {
        Shield = MathF.Max(Shield, shield);
        fromHealth = Health;
        fromShield = Shield;
        TargetHealth = health;
        TargetShield = shield;
        elapsed = -pause;
    }

    public void Step(float delta)
    {
        elapsed = MathF.Min(seconds, elapsed + delta);
        float progress = Ease.OutQuad.Apply(elapsed / seconds);
        Health = float.Lerp(fromHealth, TargetHealth, progress);
        Shield = float.Lerp(fromShield, TargetShield, progress);
    }

    public readonly void ShowOn(Gauge gauge, float maxHealth) =>
        gauge.Show(Health / maxHealth, TargetHealth / maxHealth, Shield / maxHealth, TargetShield / maxHealth);
}
