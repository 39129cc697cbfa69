using System.Numerics;
using System.Text;
using System.Xml.Linq;

namespace Pelvane.Content.Models.Furnishing;

/// <summary>This class writes baked furniture as a template with one mesh for each kind of surface.</summary>
/// <param name="place">Where the furniture stands, or null when it is built in the room's space.</param>
sealed class FurnitureTemplate(string path, Place? place = null)
{
    const string Materials = "scenes/garage/";

    readonly List<Asset> assets = [];
    readonly List<XElement> shadows = [];
    readonly XElement body = new(
        "Object",
        new XAttribute("name", "Body"),
        place is { } stands ? new[] { At(stands.At), new XAttribute("turn", Numbers(new(0, -stands.Degrees, 0))) } : null
    );

    /// <param name="light">The light and ambient occlusion of each part's vertices.</param>
    public void AddMeshes(Furniture furniture, List<Vector4[]> light, bool castsShadow = false, bool isMirrored = false)
    {
        foreach (var parts in furniture.Parts.Index().GroupBy(static part => part.Item.Finish.Look))
        {
            var vertices = new List<MeshVertex>();
            var indices = new List<int>();
            foreach (var (index, (finish, mesh)) in parts)
            {
                var baked = mesh.Bake(static _ => Vector3.Zero);
                foreach (int corner in baked.Indices)
                    indices.Add(vertices.Count + corner);
                var surface = SurfaceOf(finish, baked.Bounds.Size, index);
                for (int i = 0; i < baked.Vertices.Length; i++)
                    vertices.Add(
                        baked.Vertices[i] with
                        {
                            Uv = new(surface.X, surface.Y),
                            Uv2 = new(surface.Z, surface.W),
                            Colour = Vector4.Round(light[index][i] * 256) / 256,
                        }
                    );
            }
            string name = parts.Key.ToString().ToLowerInvariant();
            body.Add(Renderer(name, new([.. vertices], [.. indices]), Materials + name, castsShadow, isMirrored));
        }
        foreach (var (at, radius, colour) in furniture.Auras)
            body.Add(new XElement("Halo", At(at), new XAttribute("radius", radius), new XAttribute("colour", Numbers(colour))));
    }

    /// <summary>
    /// Returns what the shader reads from a vertex in place of texture coordinates: the colour, and the roughness or the wood's grain.
    /// </summary>
    static Vector4 SurfaceOf(Finish finish, Vector3 size, int seed)
    {
        if (finish.Look != Look.Wood)
            return new(finish.Colour, finish.Rough);
        int longest = Enumerable.Range(0, 3).MaxBy(axis => size[axis]);
        return new(finish.Colour * (.86f + .28f * Furniture.Chance(seed)), longest + .1f + .8f * Furniture.Chance(seed + 1000));
    }

    public void AddLamp(LampLight lamp) =>
        body.Add(
            new XElement(
                "PointLight",
                At(lamp.At),
                new XAttribute("turn", Numbers(new(90 - lamp.TiltDegrees, 0, 0))),
                new XAttribute("colour", Numbers(lamp.Colour)),
                new XAttribute("spill", lamp.Spill)
            )
        );

    public void AddShadow(ShadowPatch patch)
    {
        string name = $"{patch.Name}_shadow",
            texture = $"{path}/{name}_map",
            material = $"{path}/{name}_material";
        string json = $$"""{ "shader": "GarageUnlitShadow", "queue": 3000, "values": { "_MainTex": "{{texture}}" } }""";
        assets.Add(new(texture, AssetKind.Texture, patch.Texture));
        assets.Add(new(material, AssetKind.Text, Encoding.UTF8.GetBytes(json)));
        shadows.Add(Renderer(name, patch.Quad.Bake(static _ => Vector3.Zero), material));
    }

    public IEnumerable<Asset> Assets()
    {
        var root = new XElement("Object", new XAttribute("space", "world"), body, shadows);
        return [.. assets, new(path, AssetKind.Template, Encoding.UTF8.GetBytes(root.ToString()))];
    }

    XElement Renderer(string name, Pelvane.Mesh mesh, string material, bool castsShadow = false, bool isMirrored = false)
    {
        assets.Add(new($"{path}/{name}", AssetKind.Mesh, mesh.ToBytes()));
        return new(
            "MeshRenderer",
            new XAttribute("name", name),
            new XAttribute("mesh", $"{path}/{name}"),
            new XAttribute("materials", material),
            new XAttribute("castsShadow", castsShadow),
            new XAttribute("isMirrored", isMirrored)
        );
    }

    static XAttribute At(Vector3 point) => new("at", Numbers(Mesh.ForEngine(point)));

    static string Numbers(Vector3 v) => FormattableString.Invariant($"{v.X:0.###} {v.Y:0.###} {v.Z:0.###}");
}
