using System.Diagnostics.CodeAnalysis;

namespace Brimvale.Server.Players;

static class UserIds
{
    const int Length = 32;

    /// <summary>An id from a client becomes the key of a grain only if a login could have given it.</summary>
    public static bool IsWellFormed([NotNullWhen(true)] string? id) => id is { Length: Length } && id.All(char.IsAsciiHexDigitLower);
}
