using System.Diagnostics.CodeAnalysis;
using Newtonsoft.Json;

namespace Zanth.Utils;

/// <summary>
/// JSON serialization. Stored records and the server rely on these rules: public fields are written in the order of declaration, then
/// properties, including nulls and defaults. On reading, a missing member keeps its constructor value and an unknown one is ignored.
/// </summary>
public static class JsonUtils_Zanth
{
    /// <summary>The default settings. Strings that look like dates are not converted to dates.</summary>
    static readonly JsonSerializerSettings plain = new() { DateParseHandling = DateParseHandling.None };
    static readonly JsonSerializerSettings stacks = new(plain) { Converters = [new StackConverter()] };
    static readonly JsonSerializerSettings stored = new(plain)
    {
        ContractResolver = new StoredContracts(),
        NullValueHandling = NullValueHandling.Ignore,
    };
    static readonly JsonSerializerSettings simple = new(plain) { ContractResolver = new FieldsOnly() };

    public static string ToJson_Zanth(object? obj) => JsonConvert.SerializeObject(obj, plain);

    public static string ToJson_Zanth(object? obj, JsonSerializerSettings settings) => JsonConvert.SerializeObject(obj, settings);

    public static string ToJson_Zanth(object? obj, Formatting formatting) => JsonConvert.SerializeObject(obj, formatting, plain);

    public static string ToJsonOfStack_Zanth(object? obj) => JsonConvert.SerializeObject(obj, stacks);

    public static object? FormJson_Zanth(string json, Type t) => JsonConvert.DeserializeObject(json, t, plain);

    public static T FormJson_Zanth<T>(string json) => JsonConvert.DeserializeObject<T>(json, plain)!;

    /// <summary>
    /// Deserializes a stored record. A member that is null in the text keeps its constructor value, but in place of a list or dictionary, and as
    /// an item of one, null does not deserialize.
    /// </summary>
    internal static T FromStoredJson<T>(string json) => JsonConvert.DeserializeObject<T>(json, stored)!;

    public static T FormJsonOfStack_Zanth<T>(string json) => JsonConvert.DeserializeObject<T>(json, stacks)!;

    /// <summary>Tries to deserialize the text. On failure it logs a warning and returns false.</summary>
    public static bool FormJson_Zanth<T>(string json, [MaybeNullWhen(false)] out T data)
    {
        try
        {
            data = FormJson_Zanth<T>(json);
            return true;
        }
        catch (Exception)
        {
            Log.Warning("Json Failed:" + json);
            data = default;
            return false;
        }
    }

    /// <summary>Serializes public fields only.</summary>
    public static string SimpleToJson_Zanth(object? obj, bool readability) =>
        JsonConvert.SerializeObject(obj, readability ? Formatting.Indented : Formatting.None, simple);

    public static T SimpleFromJson_Zanth<T>(string json) => JsonConvert.DeserializeObject<T>(json, simple)!;

    [Unused]
    public static bool IsProbablyJson(string? input) => input?.Trim() is ['{', .., '}'] or ['[', .., ']'];
}
