using System.Reflection;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization.Metadata;

namespace KYR.Core;

/// <summary>
/// The game's JSON: compact, enumerations as numbers, unknown members skipped, missing ones left as a new record has them.
/// A record's fields come first, then the properties that hold state; those that are only computed are left out.
/// </summary>
public static class GameJson
{
    public static readonly JsonSerializerOptions Options = new()
    {
        IncludeFields = true,
        Converters = { new EnumNumberConverter() },
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { StateOnlyFieldsFirst } },
    };

    public static string Write<T>(T value) => JsonSerializer.Serialize(value, value?.GetType() ?? typeof(T), Options);

    /// <exception cref="JsonException">The text is not JSON, not of that shape, or "null".</exception>
    public static T Read<T>(string json) => (T)Read(json, typeof(T));

    public static object Read(string json, Type type)
    {
        try
        {
            return JsonSerializer.Deserialize(json, type, Options) ?? throw new JsonException($"Wanted a {type.Name}, found null.");
        }
        catch (ArgumentException refused)
        {
            // A constructor did not accept what the text holds.
            throw new JsonException(refused.Message, refused);
        }
    }

    static void StateOnlyFieldsFirst(JsonTypeInfo type)
    {
        if (type.Kind != JsonTypeInfoKind.Object || type.Type.Name.Contains("AnonymousType", StringComparison.Ordinal)) return;
        for (var i = type.Properties.Count - 1; i >= 0; i--)
        {
            var member = type.Properties[i];
            if (member.AttributeProvider is not PropertyInfo property) continue;
            if (IsComputed(property)) type.Properties.RemoveAt(i);
            else if (member.Order == 0) member.Order = 1;
        }
    }

    static bool IsComputed(PropertyInfo property) =>
        property.SetMethod is null
        && !property.GetMethod!.IsDefined(typeof(System.Runtime.CompilerServices.CompilerGeneratedAttribute))
        && !property.IsDefined(typeof(System.Text.Json.Serialization.JsonIncludeAttribute));
}
