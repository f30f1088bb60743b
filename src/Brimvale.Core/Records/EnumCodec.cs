using System.Text;

namespace KYR.Core.Records;

/// <summary>An enumeration is written by name. It is read from a name, or from a number that its width holds.</summary>
/// <param name="oneName">Several names separated by commas are refused, and so are blanks around one.</param>
sealed class EnumCodec<T>(bool oneName = false) : Codec<T>
{
    const int LongestText = 256;

    readonly (T Value, byte[] Name)[] members =
        [.. Enum.GetNames(typeof(T)).Select(name => ((T)Enum.Parse(typeof(T), name), Encoding.UTF8.GetBytes(name)))];

    public override void Write(ref PackWriter writer, T value)
    {
        foreach (var member in members)
        {
            if (!EqualityComparer<T>.Default.Equals(member.Value, value)) continue;
            writer.WriteBytes(member.Name);
            return;
        }
        writer.WriteText(Enum.Format(typeof(T), value!, "D"));
    }

    public override T Read(ref PackReader reader)
    {
        if (!reader.IsText) return Parse(reader.ReadInteger(long.MinValue, long.MaxValue).ToString());
        var text = reader.ReadText();
        foreach (var member in members)
        {
            if (text.SequenceEqual(member.Name)) return member.Value;
        }
        return text.Length <= LongestText
            ? Parse(Encoding.UTF8.GetString(text))
            : throw new RecordFormatException($"A text of {text.Length} bytes is no {typeof(T).Name}.");
    }

    // Takes a number of the right width, or names separated by commas.
    T Parse(string text) =>
        !(oneName && text.AsSpan().TrimStart('-').ContainsAnyExceptInRange('0', '9')) && Enum.TryParse(typeof(T), text, out var value)
            ? (T)value
            : throw new RecordFormatException($"\"{text}\" is no {typeof(T).Name}.");
}
