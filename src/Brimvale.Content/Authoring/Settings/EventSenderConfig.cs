namespace Kyr.Analytics;

/// <summary>How analytics records are batched. The flush time is in seconds, the time-out in milliseconds.</summary>
public sealed record EventSenderConfig(
    int MaxEventInOneMsg = 40, int MaxTimeBeforeFlush = 20, int MaxEventInQueue = 40, int UploadTimeOut = 10000);
