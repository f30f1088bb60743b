using KYR.Online;
using Scripts.InAppPurchase.ClientServerShared;

namespace BV.UI;

/// <summary>What a wave of the daily raid gives. Once the day's best score has reached the wave, a tap claims it.</summary>
public sealed partial class WaveReward : Button
{
    public enum State { Locked, Available, Taken }

    const float Tile = 132;

    readonly OfferBase offer;
    readonly Image glow = new(Mounts.Glow) { Additive = true, Tint = Theme.Sun, Opacity = 0.7f }, rewardImage, lockImage, checkImage;
    int ladderId, rewardIndex;
    string analyticsName;
    JobContext? claim;

    public WaveReward(OfferBase offer, int ladderId, int rewardIndex, string analyticsName)
    {
        this.offer = offer;
        this.ladderId = ladderId;
        this.rewardIndex = rewardIndex;
        this.analyticsName = analyticsName;
        Name = $"{analyticsName} {rewardIndex + 1}";
        rewardImage = new Image(offer.Presentation?.GetSprite()).Sized(Tile * 0.72f, Tile * 0.72f);
        lockImage = Widgets.Icon("lock", 56).Centered(Point.TopRight, -8, -10, 56, 56);
        checkImage = Widgets.Icon("check", 84);
        this.Sized(Tile, Tile).With(
            glow.Fill(-40), new Image { Name = "Tile" }, rewardImage,
            new Label($"x{Counter.Grouped(offer.GetOfferAmount())}", Texts.Number).At(Point.Bottom, 0, -12, Tile + 20, 46),
            lockImage, checkImage);
        Clicked += OnRewardButtonClicked;
        // Perhaps by a tap before the ladder was scrolled or opened anew.
        this.Listen(SingletonBVAPI.Events.dailyRaidRewardClaimed, claimed =>
        {
            if (claimed == new DailyRaidReward(rewardIndex, analyticsName)) Refresh(State.Taken);
        });
    }

    public State currentState { get; private set; }

    public void Refresh(State state)
    {
        currentState = state;
        var tile = (Image)this.Child("Tile")!;
        tile.Picture = Mounts.Tile(state == State.Available ? Theme.Play : state == State.Taken ? Theme.Go : Theme.Plain);
        tile.Grey = state == State.Locked;
        rewardImage.Grey = state == State.Locked;
        glow.Active = state == State.Available;
        lockImage.Active = state == State.Locked;
        checkImage.Active = state == State.Taken;
        rewardImage.Opacity = state == State.Taken ? 0.5f : 1;
        Interactable = state != State.Taken;
    }

    /// <summary>It is taken only once the server has given it.</summary>
    protected override void Step(float realSeconds)
    {
        base.Step(realSeconds);
        if (claim is not { IsRunning: false } answer) return;
        claim = null;
        this.Dimmed(false);
        if (answer.IsSuccessful)
        {
            Refresh(State.Taken);
            VFXRewardManager.Instance.PopOfferVFX(offer, ScreenRect.Center, (RectNode)Root);
        }
        else if (currentState != State.Taken) this.Refuse("That did not work. Please try again.");
    }

    void OnRewardButtonClicked()
    {
        if (currentState == State.Locked) this.Refuse($"Reach wave {rewardIndex + 1} today!");
        if (currentState != State.Available || ladderId == 0 || claim is not null) return;
        claim = BVCharacterController.Instance.ClaimDailyRaidReward(ladderId, rewardIndex, analyticsName);
        this.Dimmed();
    }
}
