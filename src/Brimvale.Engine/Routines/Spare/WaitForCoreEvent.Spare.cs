namespace KYR;

public abstract partial class EventWait<TListener>
{
    public void ResetEvent() => KeepWaiting = true;
}
