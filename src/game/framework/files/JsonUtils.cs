/*
 * Forwards JSON calls to JsonUtils_Zanth, which owns the settings. Methods come in pairs that
 * share settings, so text from ToJsonOfStack belongs to FormJsonOfStack, and text from
 * SimpleToJson to SimpleFromJson.
 */
using System.Diagnostics.CodeAnalysis;
using Newtonsoft.Json;

namespace GameFramework.Runtime.Kits.FileKit;

/// <summary>The framework's aliases of <see cref="JsonUtils_Zanth"/>.</summary>
public static class JsonUtils
{
    public static string ToJson(object? obj) => JsonUtils_Zanth.ToJson_Zanth(obj);

    /// <summary>
    /// The given settings are used instead of the default ones, not merged with them.
    /// </summary>
    [Unused]
    public static string ToJson(object? obj, JsonSerializerSettings settings) => JsonUtils_Zanth.ToJson_Zanth(obj, settings);

    [Unused]
    public static string ToJson(object? obj, Formatting formatting) => JsonUtils_Zanth.ToJson_Zanth(obj, formatting);

    [Unused]
    public static string ToJsonOfStack(object? obj) => JsonUtils_Zanth.ToJsonOfStack_Zanth(obj);

    [Unused]
    public static object? FormJson(string json, Type t) => JsonUtils_Zanth.FormJson_Zanth(json, t);

    [Unused]
    public static T FormJson<T>(string json) => JsonUtils_Zanth.FormJson_Zanth<T>(json);

    /// <summary>
    /// Returns false, with data at its default, where the one-argument overload would throw. True
    /// only means that the text was deserialized: the JSON text null gives true and, for a class,
    /// null data.
    /// </summary>
    public static bool FormJson<T>(string json, [MaybeNullWhen(false)] out T data) => JsonUtils_Zanth.FormJson_Zanth(json, out data);

    [Unused]
    public static T FormJsonOfStack<T>(string json) => JsonUtils_Zanth.FormJsonOfStack_Zanth<T>(json);

    [Unused]
    public static string SimpleToJson(object? obj, bool readability) => JsonUtils_Zanth.SimpleToJson_Zanth(obj, readability);

    [Unused]
    public static T SimpleFromJson<T>(string json) => JsonUtils_Zanth.SimpleFromJson_Zanth<T>(json);
}
