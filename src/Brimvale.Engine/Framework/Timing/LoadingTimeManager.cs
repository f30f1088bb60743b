namespace KYR;

/// <summary>Keeps the latest beginnings and lengths of loading steps until analytics fetch them.</summary>
public sealed class LoadingTimeManager : Singleton<LoadingTimeManager>
{
    public const int maxListSize = 30;

    readonly Queue<LoadingTimeBegin> begins = new();
    readonly Queue<LoadingTimeResult> results = new();
    int nextBeginId, nextResultId;

    public void RegisterLoadingBegin(string name, DateTimeOffset startDate) =>
        Keep(begins, new LoadingTimeBegin(name, startDate, nextBeginId++));

    public void RegisterLoadingResult(string name, DateTimeOffset startDate) =>
        Keep(results, new LoadingTimeResult(name, startDate, (int)(Time.Clock.GetUtcNow() - startDate).TotalMilliseconds, nextResultId++));

    public void GetBeginList(List<LoadingTimeBegin> outLoadingTimeList, int lastIdKnown)
    {
        outLoadingTimeList.Clear();
        foreach (var begin in begins)
            if (begin.Id > lastIdKnown) outLoadingTimeList.Add(begin);
    }

    public void GetResultList(List<LoadingTimeResult> outLoadingTimeList, int lastIdKnown)
    {
        outLoadingTimeList.Clear();
        foreach (var result in results)
            if (result.Id > lastIdKnown) outLoadingTimeList.Add(result);
    }

    static void Keep<T>(Queue<T> latest, T entry)
    {
        if (latest.Count == maxListSize) latest.Dequeue();
        latest.Enqueue(entry);
    }
}

/// <summary>Measures a loading step from its creation to its disposal. Without a manager it measures nothing.</summary>
public sealed class LoadingTiming : IDisposable
{
    readonly DateTimeOffset startDate = Time.Clock.GetUtcNow();
    readonly string name;

    public LoadingTiming(string name)
    {
        this.name = name;
        LoadingTimeManager.Instance?.RegisterLoadingBegin(name, startDate);
    }

    public void Dispose() => LoadingTimeManager.Instance?.RegisterLoadingResult(name, startDate);
}
