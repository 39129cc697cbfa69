using Newtonsoft.Json.Linq;

namespace Pelvane.Tests;

/// <summary>The ways in which a value of a JSON record can be wrong.</summary>
static class JsonFaults
{
    public const string RowMissing = "a row missing";

    static readonly Dictionary<string, Func<JToken, JToken?>> faults = new()
    {
        [RowMissing] = static _ => null,
        ["missing"] = static _ => null,
        ["null"] = static _ => JValue.CreateNull(),
        ["of another type"] = static value => value.Type == JTokenType.String ? new JArray("x") : new JValue("x"),
        ["empty"] = static value => value is JArray ? new JArray() : new JValue(value.Type == JTokenType.String ? "" : 0),
        ["negative"] = static value => IsNumber(value) ? -1 : value,
        ["huge"] = static value => IsNumber(value) ? int.MaxValue : value,
        ["in the wrong order"] = static value => value is JArray list ? new JArray(list.Reverse()) : value,
    };

    public static IEnumerable<string> Kinds => faults.Keys;

    /// <summary>Puts the fault into one value after the other, and keeps each that is allowed together with those before.</summary>
    public static JObject Spread(string kind, JObject record, Func<JObject, bool> isAllowed)
    {
        foreach (string path in record.Descendants().OfType<JProperty>().Select(static one => one.Path).ToArray())
            if (WithFault(record, path, kind) is { } changed && isAllowed(changed))
                record = changed;
        return record;
    }

    static JObject? WithFault(JObject record, string path, string kind)
    {
        var changed = (JObject)record.DeepClone();
        if (changed.SelectToken(path) is not { Parent: JProperty member } value || value is JObject != (kind == RowMissing))
            return null;
        if (faults[kind](value) is { } wrong)
            member.Value = wrong;
        else
            member.Remove();
        return changed;
    }

    static bool IsNumber(JToken value) => value.Type is JTokenType.Integer or JTokenType.Float;
}
