/*
 * Gives text helpers a clipboard without tying them to a platform.
 */
namespace KYR.Core;

public interface IClipboard
{
    string Text { get; set; }
}
