namespace Scripts.InAppPurchase.ClientServerShared;

public sealed partial class LadderState
{
    public DateTime GetLastAdvanceCursorDate() => DateOf(LastAdvanceCursorDate);

    public DateTime GetLastClientAccessDate() => DateOf(LastClientAccessDate);
}
