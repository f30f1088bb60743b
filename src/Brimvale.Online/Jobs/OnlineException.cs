namespace KYR.Online;

public sealed class OnlineException(string? message = null, Exception? innerException = null) : Exception(message, innerException);
