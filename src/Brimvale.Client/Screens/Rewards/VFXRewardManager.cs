using Brimvale.Art.Sounds;
using KYR.Online;
using Scripts.InAppPurchase.ClientServerShared;

namespace BV.UI;

/// <summary>
/// Lets what the player gets fly out of the button that gave it. Places are pixels, such as <c>button.ScreenRect.Center</c>; the burst
/// lies on top of whatever the given parent holds, and goes by itself.
/// </summary>
public sealed class VFXRewardManager : AutoSingleton<VFXRewardManager>
{
    const float BagItemsApart = 0.5f, BurstSeconds = 2;

    readonly Func<UI_ItemBurst> baseVFX = () => new(), goldVFX = () => new() { Speed = 1450, IconSide = 72, Spread = 0.55f };
    readonly Picture genericGoldSprite = Icons.Get("coin"), genericCrystalSprite = Icons.Get("crystal");

    /// <summary>A chest has none: its own screen shows what was in it.</summary>
    public void PopOfferVFX(OfferBase offer, Vector2 spawnPosition, RectNode parentRect)
    {
        switch (offer)
        {
            case ChestOffer:
                break;
            case BVCurrencyOffer money:
                PopCurrencyVFX(money, spawnPosition, parentRect);
                break;
            case ResourceOffer lot:
                PopResourceOfferVFX(lot, spawnPosition, parentRect);
                break;
            case ResourceBagOffer bag:
                foreach (var (i, item) in (bag.ResourceItemList ?? []).Index())
                    StartRoutine(ExecuteWithDelay(
                        () => PopResourceVFX(item.ResourceId, item.Amount, spawnPosition, parentRect), i * BagItemsApart));
                break;
            default:
                if (offer.Presentation?.GetSprite() is { } picture)
                    Internal_PopVFX(picture, offer.GetOfferAmount(), spawnPosition, parentRect);
                break;
        }
    }

    public void PopCurrencyVFX(BVCurrencyOffer offer, Vector2 spawnPosition, RectNode parentRect)
    {
        var isGold = offer.CurrencyType == BVCurrencyType.Gold;
        GameAudio.Play(isGold ? LootSounds.Coin : LootSounds.Crystal);
        Internal_PopVFX(
            isGold ? genericGoldSprite : genericCrystalSprite, offer.GetOfferAmount(), spawnPosition, parentRect, isGold ? goldVFX : null);
    }

    public void PopResourceOfferVFX(ResourceOffer offer, Vector2 spawnPosition, RectNode parentRect) =>
        PopResourceVFX(offer.ResourceId, offer.Amount, spawnPosition, parentRect);

    public void PopResourceVFX(int resourceId, int amount, Vector2 spawnPosition, RectNode parentRect)
    {
        if (OnlineServicesInterface.Instance.GameAssetsService.GetResource(resourceId)?.GetSprite() is { } picture)
            Internal_PopVFX(picture, amount, spawnPosition, parentRect);
    }

    static IEnumerator ExecuteWithDelay(Action action, float delay)
    {
        if (delay > 0) yield return Wait.Seconds(delay);
        action();
    }

    void Internal_PopVFX(
        Picture vfxSprite, int vfxAmount, Vector2 spawnPosition, RectNode parentRect, Func<UI_ItemBurst>? overrideVFX = null)
    {
        // The screen may have closed while the rest of a bag was still to come.
        if (!parentRect.Exists()) return;
        var burst = (overrideVFX ?? baseVFX)();
        burst.IgnoresLayout = true;
        burst.Touchable = false;
        parentRect.Add(burst.Sized(0, 0)).Position = spawnPosition;
        burst.SetBurst(vfxSprite, Math.Max(1, vfxAmount));
        StartRoutine(ExecuteWithDelay(burst.Destroy, BurstSeconds));
    }
}
