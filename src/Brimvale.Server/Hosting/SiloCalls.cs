namespace Brimvale.Server.Hosting;

static class SiloCalls
{
    /// <summary>For calls whose many ways of failing all mean the same to the caller: the other end is out of reach.</summary>
    public static async Task<bool> Succeeds(this Task call, TimeSpan limit)
    {
        await call.WaitAsync(limit).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        return call.IsCompletedSuccessfully;
    }
}
