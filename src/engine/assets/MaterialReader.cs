/*
 * Builds a Material from the JSON bytes of a bundle entry. A missing shader or an unusable value
 * throws, which Bundle.Load logs and answers with null, so no half-filled material gets out.
 */
using System.Numerics;
using System.Text;
using Newtonsoft.Json.Linq;

namespace Pelvane;

/// <summary>
/// Parses materials from JSON: {"shader": "Lit", "keywords": ["COATED"], "queue": 2000, "values": {"_Color": [0.5, 0, 0, 1], "_Rough": 0.4,
/// "_Noise": "path/of/a/texture"}}.
/// </summary>
static class MaterialReader
{
    public static Material Read(string path, byte[] bytes)
    {
        var file = JObject.Parse(Encoding.UTF8.GetString(bytes));
        // The name is the last path segment: "ui/Card" gives "Card", and a path without a slash is
        // kept whole.
        var made = new Material(
            (string?)file["shader"] ?? throw new FormatException($"{path}: no shader"),
            path[(path.LastIndexOf('/') + 1)..]
        );
        // Without a queue, the material keeps its default of 2000.
        if ((int?)file["queue"] is { } queue)
            made.Queue = queue;
        foreach (var keyword in file["keywords"] as JArray ?? [])
            made.SetKeyword((string)keyword!, on: true);
        foreach (var (name, value) in file["values"] as JObject ?? [])
            made.Set(
                name,
                Value(value!) ?? throw new FormatException($"{path}: {name}: write one to four numbers, or the path of a picture")
            );
        return made;
    }

    /// <summary>
    /// Integers become floats too, because Material.GetFloat finds only a boxed float. A single
    /// number must stand bare, since an array of one gives null, as does a texture that can't be
    /// loaded, and Read then throws.
    /// </summary>
    static object? Value(JToken value) =>
        value.Type == JTokenType.Array
            ? value.ToObject<float[]>() switch
            {
                [var x, var y] => new Vector2(x, y),
                [var x, var y, var z] => new Vector3(x, y, z),
                [var x, var y, var z, var w] => new Vector4(x, y, z, w),
                _ => null,
            }
        : value.Type is JTokenType.Float or JTokenType.Integer ? (float)value
        : value.Type == JTokenType.String ? Engine.Assets.Load<Texture>((string)value!)
        : null;
}
