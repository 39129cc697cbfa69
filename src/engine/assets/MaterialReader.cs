using System.Numerics;
using System.Text;
using Newtonsoft.Json.Linq;

namespace Pelvane;

/// <summary>Reads materials: {"shader": "ColorMatrix", "values": {"_r": [1, 0, 0, 0], "_glow": 0.5}}.</summary>
static class MaterialReader
{
    public static Material Read(string path, byte[] bytes)
    {
        var file = JObject.Parse(Encoding.UTF8.GetString(bytes));
        var made = new Material((string?)file["shader"] ?? throw new FormatException($"{path}: no shader"), path[(path.LastIndexOf('/') + 1)..]);
        foreach (var (name, value) in file["values"] as JObject ?? []) made.Set(name, Value(value!) ?? throw new FormatException($"{path}: {name}: write one to four numbers"));
        return made;
    }

    static object? Value(JToken value) => value.Type == JTokenType.Array ? value.ToObject<float[]>() switch
    {
        [var x, var y] => new Vector2(x, y),
        [var x, var y, var z] => new Vector3(x, y, z),
        [var x, var y, var z, var w] => new Vector4(x, y, z, w),
        _ => null,
    } : value.Type is JTokenType.Float or JTokenType.Integer ? (float)value : null;
}
