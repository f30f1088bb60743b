namespace KYR.Online;

/// <summary>A job that succeeds as soon as its turn has come.</summary>
public sealed class InitCareer : AsyncJob
{
    public InitCareer(JobContext context, bool offlineMode, Character model, string name) : base(context, DoInitCareer(context), name)
    {
        this.offlineMode = offlineMode;
        this.model = model;
    }

    public Character model { get; }
    public bool offlineMode { get; }

    public static IEnumerator DoInitCareer(JobContext context)
    {
        context.SetSuccessful();
        yield break;
    }
}
