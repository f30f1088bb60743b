using System.Collections;

namespace KYR;

/// <summary>The base of the game's components: its start is a routine, which may wait.</summary>
public class KYRMono : Component
{
    public Node transformCached => Node;

    public virtual IEnumerator Init()
    {
        yield break;
    }

    /// <summary>A check of the component's settings, for tools.</summary>
    public virtual void SanityCheck() { }

    public static void Log(string message, LogType logType = LogType.Log) =>
        EngineLog.Write(logType, $"<color=#808080FF>{Time.Clock.GetLocalNow():MM/dd/yyyy hh:mm:ss.fff tt}</color> {message}");

    protected override void OnStart() => StartRoutine(Init());
}
