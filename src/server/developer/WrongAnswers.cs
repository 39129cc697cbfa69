using System.Text.Json;
using System.Text.Json.Nodes;

namespace Pelvane.Server;

/// <summary>Makes well-formed but wrong responses out of right ones.</summary>
internal static class WrongAnswers
{
    static readonly int[] numbers = [0, -1, 1, int.MaxValue, int.MinValue];

    /// <summary>Replaces one value of the response's data by null or by a value of another type.</summary>
    public static byte[] ChangeType(byte[] body, Random random) =>
        ChangeOne(body, random, static _ => true, old => random.Next(3) == 0 ? null : Retype(old));

    /// <summary>Replaces one number of the response's data by another.</summary>
    public static byte[] ChangeNumber(byte[] body, Random random) =>
        ChangeOne(body, random, static node => node.GetValueKind() == JsonValueKind.Number, old => OtherThan(old, random));

    static JsonNode OtherThan(JsonNode number, Random random)
    {
        int[] others = Array.FindAll(numbers, other => $"{other}" != number.ToJsonString());
        return others[random.Next(others.Length)];
    }

    static JsonNode Retype(JsonNode old) => old is JsonValue && old.GetValueKind() != JsonValueKind.Number ? new JsonObject() : "wrong";

    /// <summary>A response without data, or with none to change, stays as it is.</summary>
    static byte[] ChangeOne(byte[] body, Random random, Predicate<JsonNode> canChange, Func<JsonNode, JsonNode?> change)
    {
        if (Parse(body) is not { } envelope || envelope["data"] is not { } data)
            return body;
        var nodes = Descendants(data).Prepend(data).Where(node => canChange(node)).ToArray();
        if (nodes.Length == 0)
            return body;
        var chosen = nodes[random.Next(nodes.Length)];
        chosen.ReplaceWith(change(chosen));
        return JsonSerializer.SerializeToUtf8Bytes(envelope, Json.Plain);
    }

    static JsonObject? Parse(byte[] body)
    {
        try
        {
            return JsonNode.Parse(body) as JsonObject;
        }
        catch (JsonException)
        {
            return null; // The response is a file.
        }
    }

    static IEnumerable<JsonNode> Descendants(JsonNode node)
    {
        var children = node switch
        {
            JsonObject members => members.Select(static member => member.Value),
            JsonArray items => items,
            _ => [],
        };
        return children.OfType<JsonNode>().SelectMany(static child => Descendants(child).Prepend(child));
    }
}
