using BV.UI;
using Scripts.InAppPurchase.ClientServerShared;

namespace Brimvale.Client.Tests.Rewards;

public sealed class RewardEffectTests
{
    [Fact]
    public void What_a_reward_holds_bursts_out_one_thing_after_another()
    {
        using var game = new RunningGame(NamedPlayer.New);
        var screen = new Canvas().Add(new RectNode());
        var known = Packaged.Tables.Resources.Keys.First();

        Assert.Equal(0, Icons(new ChestOffer()));
        Assert.Equal(0, Icons(new ResourceOffer { ResourceId = -7, Amount = 3 }));
        Assert.Equal(5, Icons(new BVCurrencyOffer { CurrencyType = BVCurrencyType.Crystal, Amount = 5 }));
        Assert.Equal(50, Icons(new BVCurrencyOffer { CurrencyType = BVCurrencyType.Gold, Amount = 10_000 }));
        Assert.Equal(1, Icons(new ResourceBagOffer
        {
            ResourceItemList = [new() { ResourceId = known, Amount = 1 }, new() { ResourceId = known, Amount = 2 }],
        }));
        game.Pass(0.6f);
        Assert.Equal(1 + 2, Flying());
        game.Pass(4);
        Assert.Empty(screen.Children);

        int Icons(OfferBase offer)
        {
            screen.DestroyChildren();
            VFXRewardManager.Instance.PopOfferVFX(offer, new(300, 500), screen);
            return Flying();
        }

        int Flying() => screen.AllBelow<Image>().Count;
    }
}
