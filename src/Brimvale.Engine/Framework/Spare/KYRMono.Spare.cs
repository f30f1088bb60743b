/*
 * Gives components another name for their node, and a log call that puts the local time in grey
 * before the message.
 */
namespace KYR;

public partial class KYRMono
{
    public Node transformCached => Node;

    public static void Log(string message, LogType logType = LogType.Log) =>
        EngineLog.Write(logType, $"<color=#808080FF>{Time.Clock.GetLocalNow():MM/dd/yyyy hh:mm:ss.fff tt}</color> {message}");
}
