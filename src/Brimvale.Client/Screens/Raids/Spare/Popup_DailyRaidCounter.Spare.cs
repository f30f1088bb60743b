namespace BV.UI;

public sealed partial class Popup_DailyRaidCounter
{
    public int GetCurrentRaidGateIndex() => GateIndex;
}
