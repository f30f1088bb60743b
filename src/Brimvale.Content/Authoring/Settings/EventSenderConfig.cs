namespace Kyr.Analytics;

/// <summary>How analytics records are batched. The flush time is in seconds, the time-out in milliseconds.</summary>
public sealed record EventSenderConfig(int MaxEventInOneMsg, int MaxTimeBeforeFlush, int MaxEventInQueue, int UploadTimeOut);
