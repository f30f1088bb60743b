namespace Scripts.InAppPurchase.ClientServerShared;

public sealed partial class Availability
{
    public double ToSecondsDouble() => ToSeconds();
}
