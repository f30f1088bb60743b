namespace KYR;

/// <summary>Waits for the wall clock. A time that does not say whether it is local counts as UTC.</summary>
public sealed class WaitUntilDateTime(DateTime dateTime) : IWait
{
    readonly DateTime endTime = dateTime.Kind == DateTimeKind.Local ? dateTime.ToUniversalTime() : dateTime;

    public bool KeepWaiting => Time.UtcNow < endTime;
}
