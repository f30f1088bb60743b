using Brimvale.Engine.Tweens;
using Brimvale.Engine.Ui;

namespace KYR;

/// <summary>A fountain of icons from its middle.</summary>
/// <param name="itemParticlesSprite">For a burst that names no icon.</param>
public sealed class UI_ItemBurst(Picture? itemParticlesSprite = null) : RectNode
{
    /// <summary>More would not be told apart, and a reward may be thousands.</summary>
    const int MostIcons = 50;
    const float Seconds = 1.1f, Gravity = 2300, Spin = 200;

    public float IconSide { get; init; } = 84;
    public float Speed { get; init; } = 1150;

    /// <summary>In radians to either side.</summary>
    public float Spread { get; init; } = 0.7f;

    public void SetBurst(int itemCount)
    {
        if (itemParticlesSprite is not null) SetBurst(itemParticlesSprite, itemCount);
        else EngineLog.Info($"No Sprite assigned to the itemBurstParticle {this}");
    }

    /// <summary>It takes the place of a burst that is still in the air.</summary>
    public void SetBurst(Picture itemIcon, int itemCount)
    {
        DestroyChildren();
        for (int i = 0; i < Math.Min(itemCount, MostIcons); i++)
        {
            var icon = Add(new Image(itemIcon) { Scale = default }.Sized(IconSide, IconSide));
            var (sin, cos) = MathF.SinCos(Around(Spread));
            var velocity = new Vector2(sin, cos) * Speed * (0.8f + Around(0.2f));
            var turn = Around(Spin);
            Tween.Run(icon, nameof(SetBurst), Seconds, t =>
            {
                float time = t * Seconds;
                icon.AnchoredPosition = velocity * time - new Vector2(0, Gravity * time * time / 2);
                icon.Rotation = turn * time;
                icon.Scale = new(MathF.Min(1, t * 8));
                icon.Opacity = MathF.Min(1, (1 - t) * 4);
            }).Eased(Ease.Linear).After(i * 0.008f).Then(icon.Destroy);
        }

        static float Around(float reach) => (2 * Random.Shared.NextSingle() - 1) * reach;
    }
}
