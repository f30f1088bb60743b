/*
 * Supplies the JSON serializer with a converter for each enumeration type. The factory accepts
 * enums and builds an Of<T> for the type at hand; that passes numbers to the standard converter
 * and names to Named. Map keys take the name path in both directions.
 */
using System.Text.Json;
using System.Text.Json.Serialization;

namespace KYR.Core;

/// <summary>
/// Writes an enumeration as its number, or as its name where it is the key of a map. Reads either, since people edit data files.
/// </summary>
sealed class EnumNumberConverter : JsonConverterFactory
{
    public override bool CanConvert(Type typeToConvert) => typeToConvert.IsEnum;

    public override JsonConverter CreateConverter(Type typeToConvert, JsonSerializerOptions options) =>
        (JsonConverter)Activator.CreateInstance(typeof(Of<>).MakeGenericType(typeToConvert))!;

    sealed class Of<T> : JsonConverter<T> where T : struct, Enum
    {
        /// <summary>
        /// Taken from the default options, which lack this factory. The options passed to Read and
        /// Write may contain it, and asking them would lead back here without end.
        /// </summary>
        static readonly JsonConverter<T> Standard = (JsonConverter<T>)JsonSerializerOptions.Default.GetConverter(typeof(T));

        public override T Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
            reader.TokenType == JsonTokenType.String ? Named(reader.GetString()) : Standard.Read(ref reader, typeToConvert, options);

        public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options) => Standard.Write(writer, value, options);

        public override T ReadAsPropertyName(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
            Named(reader.GetString());

        public override void WriteAsPropertyName(Utf8JsonWriter writer, T value, JsonSerializerOptions options) =>
            writer.WritePropertyName(value.ToString());

        /// <summary>
        /// TryParse minds upper and lower case and also takes digits, so a key written for a value
        /// without a name, such as "7", can be read back.
        /// </summary>
        static T Named(string? name) =>
            Enum.TryParse<T>(name, out var value) ? value : throw new JsonException($"\"{name}\" is no {typeof(T).Name}.");
    }
}
