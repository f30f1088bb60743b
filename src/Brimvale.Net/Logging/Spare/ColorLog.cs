/*
 * Wraps a text in a colour tag and passes it straight to CoreDebug on the calling thread, with
 * white, orange or red where the caller gives no colour.
 */
using KYR.Core;

namespace Veltrane;

/// <summary>Coloured lines for the game's log.</summary>
public static class ColorLog
{
    public static readonly Color MessageReceived = Color.Cyan, MessageSent = new(0.4f, 1, 0.6f);

    const int RgbDigits = 6;

    public static void Log(string text, Color? color = null) => CoreDebug.Log(Tint(text, color ?? Color.White));
    public static void LogWarning(string text, Color? color = null) => CoreDebug.LogWarning(Tint(text, color ?? new(1, 0.65f, 0)));
    public static void LogError(string text, Color? color = null) => CoreDebug.LogError(Tint(text, color ?? Color.Red));

    /// <summary>
    /// ToHex must yield at least six digits, or the range throws; whatever follows them is cut off.
    /// </summary>
    static string Tint(string text, Color color) => $"<color=#{color.ToHex()[..RgbDigits]}>{text}</color>";
}
