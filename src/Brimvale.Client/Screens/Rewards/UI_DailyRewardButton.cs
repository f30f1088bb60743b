using Brimvale.Art.Sounds;
using Scripts.InAppPurchase.ClientServerShared;

namespace BV.UI;

/// <summary>A day of a login track: claimed, to be claimed now, or still ahead. Only the second can be tapped.</summary>
public sealed class UI_DailyRewardButton : Button
{
    const float IconSide = 168, LargeIconSide = 232, MarkSide = 84, HandSide = 124;

    readonly Image offerImage, mark = new(), pointingHand = Widgets.Icon("pointing-hand", HandSide);
    readonly RectNode light = new RectNode { Clips = true }.Fill(10).With(Kit.Halo(Theme.Sun, 460, 0.7f));
    Tween? calling;

    /// <param name="isLast">The track's goal: wide, gilded and named.</param>
    public UI_DailyRewardButton(OfferBase offer, int day, bool isLast, Action<UI_DailyRewardButton> claim)
    {
        Offer = offer;
        Name = $"Day {day + 1}";
        Sound = MenuSounds.Confirm;
        Clicked += () => claim(this);
        var amount = $"x{Counter.Grouped(offer.GetOfferAmount())}";
        offerImage = Widgets.Icon(offer.Presentation?.Image?.ResourcesPath ?? "gift", isLast ? LargeIconSide : IconSide);
        Add(light);
        if (isLast)
        {
            this.With(new Image(Fittings.Gilding), new Row(Gap.Group).With(offerImage, new Column(Gap.Tight).With(
                new Label(Name, Texts.Title), new Label($"{offer.Presentation?.Title} {amount}", Texts.SmallTitle.Colored(Theme.Cream)))));
        }
        else
        {
            this.With(offerImage, new Label(Name, Texts.Heading).Strip(Point.Top, 50, -14, 20),
                new Label(amount, Texts.Title).Strip(Point.Bottom, 64, 14, Gap.Usual));
        }
        this.With(
            mark.Centered(Point.TopRight, -20, -20, MarkSide, MarkSide),
            pointingHand.Centered(Point.BottomRight, -20, 46, HandSide, HandSide));
        pointingHand.Bob(9, 1.4f);
    }

    public OfferBase Offer { get; }

    public void Show(RewardStatus status)
    {
        calling?.Kill();
        offerImage.Scale = Vector2.One;
        if (status == RewardStatus.AlreadyClaimed) SetAlreadyClaimed();
        else if (status == RewardStatus.CanBeClaimedNow) SetCanBeClaimed();
        else SetCannotBeClaimed();
    }

    void SetAlreadyClaimed() => SetLook(Theme.Off, Icons.Get("check"), opacity: 0.5f);
    void SetCannotBeClaimed() => SetLook(Theme.Plain, Icons.Get("lock"));

    void SetCanBeClaimed()
    {
        SetLook(Theme.Play, mark: null, isClaimable: true);
        calling = Tween.Run(offerImage, nameof(calling), 1.4f, t => offerImage.Scale = new(1 + 0.08f * MathF.Sin(MathF.Tau * t)))
            .Eased(Ease.Linear).Looped();
    }

    void SetLook(Ramp ground, Picture? mark, float opacity = 1, bool isClaimable = false)
    {
        Picture = Fittings.Card(ground);
        this.mark.Picture = mark;
        offerImage.Opacity = opacity;
        Interactable = isClaimable;
        light.Active = isClaimable;
        pointingHand.Active = isClaimable;
    }
}
