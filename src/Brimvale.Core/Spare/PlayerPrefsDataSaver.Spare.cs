/*
 * Packs text into a compact string and back, and stores whole objects under a key in their binary
 * form.
 */
using System.Buffers.Binary;
using System.Text;

namespace KYR;

public static partial class PlayerPrefsDataSaver
{
    const int LengthBytes = sizeof(int);

    /// <summary>Base64 of the length in UTF-8 bytes and their zlib stream.</summary>
    public static string CompressString(string text)
    {
        var bytes = Encoding.UTF8.GetBytes(text);
        Span<byte> length = stackalloc byte[LengthBytes];
        // The byte order is fixed so that the text can be read back on any machine.
        BinaryPrimitives.WriteInt32LittleEndian(length, bytes.Length);
        return Convert.ToBase64String([.. length, .. Deflate(bytes)]);
    }

    public static string DecompressString(string compressedText)
    {
        var stored = Convert.FromBase64String(compressedText);
        var length = BinaryPrimitives.ReadInt32LittleEndian(stored);

        // The stored length is checked, never allocated: the text grows only as far as the stream really goes.
        using var zlib = Inflate(stored, LengthBytes);
        using var text = new MemoryStream();
        // Reading goes on until the text exceeds the stated length or the stream ends. With 10
        // bytes stated, a stream of 12 or of 8 therefore ends at a different length and is
        // refused.
        Span<byte> chunk = stackalloc byte[4096];
        while (text.Length <= length && zlib.Read(chunk) is > 0 and var count) text.Write(chunk[..count]);
        // The buffer may be larger than what was written, so the decoding is bounded by length.
        return text.Length == length
            ? Encoding.UTF8.GetString(text.GetBuffer(), 0, length)
            : throw new InvalidDataException($"The compressed text does not have the {length} bytes that it states.");
    }

    public static partial class Save
    {
        public static void SaveData<T>(IPreferenceStore store, string key, T value) where T : class =>
            Put(store, key, BinaryObjectForm.Write(value));

        /// <summary>
        /// Gives null both when nothing is found and when the stored object is not a T.
        /// </summary>
        public static T? GetData<T>(IPreferenceStore store, string key) where T : class =>
            Take(store, key) is { } bytes ? BinaryObjectForm.Read(new MemoryStream(bytes)) as T : null;
    }
}
