using System.Diagnostics.CodeAnalysis;

namespace KYR.Core.Records;

/// <summary>Marks a record for tools outside the game. The codec does not read it.</summary>
[SuppressMessage("Naming", "CA1710", Justification = "Tools know it by this name.")]
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct)]
public sealed class MsgPackDto(string filename = "emptyName") : Attribute
{
    public string Filename { get; } = filename;
}
