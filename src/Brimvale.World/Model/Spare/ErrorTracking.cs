/*
 * Describes errors by category and text, with ready-made values in Err that callers can hand to
 * ErrorTracking.Push.
 */
namespace BVModels;

public enum ErrorCategory { UI, Online }

public readonly record struct TrackedError(ErrorCategory Category, string Desc);

public static class Err
{
    public static readonly TrackedError ONL_BAD_ID = new(ErrorCategory.Online, "BadId");
}

public static class ErrorTracking
{
    /// <summary>Does nothing: errors are collected nowhere.</summary>
    public static void Push(TrackedError error)
    {
    }
}
