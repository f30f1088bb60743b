namespace BV;

/// <summary>The coming answer to a request that takes its turn.</summary>
public sealed class PendingRequest<T> : JobContextWithResult<T>
{
    internal bool IsSent { get; set; }

    /// <summary>A request that still waits for its turn fails at once, and is never made. One that is sent goes on.</summary>
    public void Withdraw()
    {
        if (!IsSent) SetFailed();
    }
}
