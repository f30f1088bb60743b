/*
 * Hands the picture and count of a prepared burst to itemBurst.
 */
using Brimvale.Engine.Ui;

namespace KYR;

/// <summary>Prepared bursts, by index.</summary>
public sealed class UI_ItemBurstCaller(UI_ItemBurst? itemBurst, params (Picture itemImage, int itemCount)[] bursts)
{
    /// <summary>
    /// Without an itemBurst nothing happens, and index is not even checked.
    /// </summary>
    public void StartBurst(int index) => itemBurst?.SetBurst(bursts[index].itemImage, bursts[index].itemCount);
}
