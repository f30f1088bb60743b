using System.Formats.Nrbf;
using System.Runtime.Serialization;

namespace KYR.Core;

/// <summary>
/// The binary object form [MS-NRBF], for the one kind that the game stores in it: a text. No other object is ever built from it.
/// </summary>
static class BinaryObjectForm
{
    const byte HeaderRecord = 0, StringRecord = 6, EndRecord = 11;
    const int RootId = 1, NoHeaders = -1, MajorVersion = 1, MinorVersion = 0;

    public static byte[] Write(object? value)
    {
        if (value is null) throw new ArgumentNullException(nameof(value), "Object Graph cannot be null.");
        if (value is not string text)
            throw new NotSupportedException($"Only texts are stored in this form: turn the {value.GetType().Name} into JSON.");

        using var bytes = new MemoryStream();
        using var writer = new BinaryWriter(bytes);
        writer.Write(HeaderRecord);
        writer.Write(RootId);
        writer.Write(NoHeaders);
        writer.Write(MajorVersion);
        writer.Write(MinorVersion);
        writer.Write(StringRecord);
        writer.Write(RootId);
        writer.Write(text);
        writer.Write(EndRecord);
        return bytes.ToArray();
    }

    /// <summary>null: the stream holds an object of another kind.</summary>
    public static string? Read(Stream stream)
    {
        try
        {
            return (NrbfDecoder.Decode(stream) as PrimitiveTypeRecord<string>)?.Value;
        }
        catch (EndOfStreamException cut)
        {
            throw new SerializationException("The stored object ends too early.", cut);
        }
    }
}
