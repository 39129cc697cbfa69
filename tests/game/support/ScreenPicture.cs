using System.Runtime.CompilerServices;
using System.Security.Cryptography;

namespace Pelvane.Tests;

/// <summary>
/// What the screen shows, in a form that can be compared between two runs of the game without a GPU: the triangles of the draw list, and
/// the meshes of the 3D scene. A played scene that differs from the same save resumed has a view that kept an old state.
/// </summary>
sealed class ScreenPicture
{
    /// <summary>The distance by which equal corners may differ, in points on the screen and in metres in 3D.</summary>
    const float Tolerance = .02f;

    /// <param name="Look">Everything but the place: texture, colour, material and clipping.</param>
    sealed record Shape(string Look, Vector3[] Corners)
    {
        public bool Matches(Shape other) =>
            Look == other.Look && Corners.Zip(other.Corners, Vector3.Distance).All(static distance => distance <= Tolerance);

        public bool Overlaps(Shape other) => Box.IntersectsWith(other.Box);

        System.Drawing.RectangleF Box =>
            System.Drawing.RectangleF.FromLTRB(
                Corners.Min(static corner => corner.X) + Tolerance,
                Corners.Min(static corner => corner.Y) + Tolerance,
                Corners.Max(static corner => corner.X) - Tolerance,
                Corners.Max(static corner => corner.Y) - Tolerance
            );

        public override string ToString() => $"{Look} at {string.Join(' ', Corners.Select(static corner => $"{corner:0.##}"))}";
    }

    /// <summary>An image on an atlas page. Its place there depends on the order of loading, so it is known by the hash of its pixels.</summary>
    sealed record AtlasEntry(Rect Pixels, string Name);

    static readonly ConditionalWeakTable<AtlasPage, List<AtlasEntry>> atlasEntries = [];

    readonly List<Shape> triangles = [];
    readonly List<Shape> meshes = [];

    ScreenPicture() { }

    /// <summary>Takes the picture, with the clock standing still. Particles are left out, because they are random.</summary>
    /// <param name="leftOut">The paths of objects that rightly differ, such as a clock or a looping animation.</param>
    public static ScreenPicture Take(params string[] leftOut)
    {
        var drawn = Engine.Objects.Live.Where(static part => part is Graphic or WorldGraphic or Graphic3D && part.IsActive).ToList();
        // The banner advert fades and changes by itself.
        var roots = leftOut.Append("AdvertBanner").SelectMany(RobotQueries.FindAll).ToList();
        var hidden = drawn.FindAll(part => part is Particles || roots.Exists(root => part.Transform.IsBelow(root.Transform)));
        hidden.ForEach(static part => part.Enabled = false);
        Engine.Frame();

        var picture = new ScreenPicture();
        picture.AddTriangles(Engine.Painter.Current);
        picture.meshes.AddRange(drawn.OfType<MeshRenderer>().Where(static mesh => mesh.IsActive && mesh.Mesh != null).Select(ShapeOf));
        hidden.ForEach(static part => part.Enabled = true);
        return picture;
    }

    /// <summary>Fails with the first differences. The order of drawing counts only where triangles overlap.</summary>
    public void AssertSameAs(ScreenPicture expected, string context = "")
    {
        Assert.NotEmpty(triangles);
        List<string> differences = [];
        int[] order = Pair(triangles, expected.triangles, differences);
        Pair(meshes, expected.meshes, differences);
        for (int upper = 0; upper < order.Length && differences.Count == 0; upper++)
        for (int lower = 0; lower < upper; lower++)
            if (order[lower] > order[upper] && triangles[lower].Overlaps(triangles[upper]))
                differences.Add($"{triangles[upper]} should lie under {triangles[lower]}");
        Assert.True(
            differences is [],
            $"The pictures differ in {differences.Count} places. {context}\n{string.Join('\n', differences.Take(12))}"
        );
    }

    /// <summary>Returns the index of each shape among the expected ones, and notes the shapes that have no partner.</summary>
    static int[] Pair(List<Shape> actual, List<Shape> expected, List<string> differences)
    {
        List<Shape?> unpaired = [.. expected];
        int[] partners = new int[actual.Count];
        for (int i = 0; i < actual.Count; i++)
        {
            partners[i] = unpaired.FindIndex(shape => shape != null && actual[i].Matches(shape));
            if (partners[i] >= 0)
                unpaired[partners[i]] = null;
            else
                differences.Add($"unexpected: {actual[i]}");
        }
        differences.AddRange(unpaired.OfType<Shape>().Select(static shape => $"missing: {shape}"));
        return partners;
    }

    void AddTriangles(DrawList list)
    {
        foreach (var command in list.Commands)
            for (int i = command.FirstIndex; i < command.FirstIndex + command.IndexCount; i += 3)
            {
                Vertex[] corners = [list.Vertices[list.Indices[i]], list.Vertices[list.Indices[i + 1]], list.Vertices[list.Indices[i + 2]]];
                if (corners.All(static corner => corner.Colour == 0))
                    continue;
                string colours = string.Join('/', corners.Select(static corner => $"{corner.Colour:X8}").Distinct());
                string look = $"{ImageOf(command.Texture, corners)} {colours} {LookOf(command.Material)} {command.Mask} {command.Clip}";
                triangles.Add(new(look, [.. corners.Select(static corner => new Vector3(corner.X, corner.Y, 0))]));
            }
    }

    static string ImageOf(Texture texture, Vertex[] corners)
    {
        if (texture is not AtlasPage page)
            return texture.Name;
        var entries = atlasEntries.GetOrCreateValue(page);
        while (page.TryTakeUpload(out var upload))
            if (upload.Level == 0)
            {
                string hash = Convert.ToHexString(SHA256.HashData(upload.Pixels))[..8];
                entries.Add(new(new(upload.X, upload.Y, upload.Width, upload.Height), $"{upload.Width}x{upload.Height}#{hash}"));
            }
        var middle = new Vector2(corners.Average(static corner => corner.U), corners.Average(static corner => corner.V)) * AtlasPage.Side;
        if (entries.FindLast(entry => entry.Pixels.Contains(middle)) is not { } image)
            return "blank";
        // The offset tells the sprites of one sheet apart. The quarter keeps rounding away from the half texels where corners often lie.
        var offset = new Vector2(corners[0].U, corners[0].V) * AtlasPage.Side - image.Pixels.Min;
        return $"{image.Name}+{MathF.Floor(offset.X + .26f)},{MathF.Floor(offset.Y + .26f)}";
    }

    static Shape ShapeOf(MeshRenderer renderer) =>
        new(
            $"{renderer.Name} {renderer.Mesh!.Name} {renderer.Mesh.Bounds.Size} {string.Join(", ", renderer.Materials.Select(LookOf))}",
            [
                .. new[] { Vector3.Zero, Vector3.UnitX, Vector3.UnitY, Vector3.UnitZ }.Select(corner =>
                    renderer.Transform.ToWorldPoint(corner)
                ),
            ]
        );

    static string LookOf(Material? material)
    {
        if (material == null)
            return "";
        List<string> settings = [.. material.Keywords];
        foreach (var (name, value) in material)
            settings.Add($"{name}={(value as EngineObject)?.Name ?? value}");
        return $"{material.Shader}({string.Join(' ', settings.Order(StringComparer.Ordinal))})";
    }
}
