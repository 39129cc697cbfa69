using System.Numerics;
using Pelvane.Content;
using Pelvane.Content.Models;
using SkiaSharp;
using Shape = Pelvane.Content.Models.Mesh;

namespace Pelvane.Tests;

public sealed class VehicleModelTests
{
    const string Folder = "things/cart";

    /// <summary>
    /// This test vehicle has one floor under a lid with two roof options, a second floor in the open, and a sheet of four plates with a rod
    /// through the corner where they meet.
    /// </summary>
    sealed class Cart : Vehicle
    {
        public Cart()
        {
            Body.Old(1, "floor", Flat(2, 1));
            Body.Old(2, "open", Flat(-2, 1));
            Body.Old(3, "engine", Flat(2, 1)).IsUnderLids = true;
            var roof = Body.Lid("lid", new(1, 1.1f, 0)).Slot("roof", new(2, 1.1f, .5f));
            roof.Old(4, "roofOld", Flat(2, 1.05f));
            roof.New(5, "roof", Flat(2, 1.1f, size: 3));
            roof.New(6, "roofOther", Flat(-2, 1.1f, size: 3));
            static Shape Plates(float y) => Ops.Plate(.5f, .5f).Move(.25f, y, 9).Both();
            Body.New(7, "sheet", Model.Of(Surface.Iron, Plates(2.75f).Add(Plates(3.25f))));
            Body.New(8, "rod", Model.Of(Surface.Iron, Ops.Box(.05f, .05f, .5f, 0).Move(0, 3, 9)));
        }

        static Model Flat(float x, float y, float size = .5f) => Model.Of(Surface.Iron, Ops.Plate(size, size).RotX(-90).Move(x, y, 0));

        public override string Number => "00";

        public override void DrawStripes(Stripes stripes, DecalCanvas canvas) => canvas.Fill(Ink.Trim, "M 0 2 H 3.4 V 3.7 H 0 Z");

        public override void DrawEmblem(DecalCanvas canvas) { }
    }

    public static readonly TheoryData<string> Fleet =
    [
        .. typeof(Vehicle).Assembly.GetTypes().Where(static t => t.IsSubclassOf(typeof(Vehicle))).Select(static t => t.FullName!),
    ];

    [Theory, MemberData(nameof(Fleet))]
    public void A_vehicle_is_sound_and_the_same_at_half_the_detail(string kind)
    {
        Vehicle Build() => (Vehicle)typeof(Vehicle).Assembly.CreateInstance(kind)!;
        Node[] fine = [.. Build().Drive.All],
            coarse = [.. Ops.WithDetail(.5f, Build).Drive.All];

        Assert.Distinct(fine.Select(static node => node.Name));
        Assert.Distinct(fine.OfType<Part>().Select(static part => part.Name.Split('_')[0]));
        Assert.Equal(fine.Select(Contents), coarse.Select(Contents));
        Assert.InRange(Meshes(coarse).Sum(static mesh => mesh.Triangles), 1, Meshes(fine).Sum(static mesh => mesh.Triangles) * .65);
        Assert.All(
            fine.Zip(coarse).Where(static pair => pair.First.Model.Meshes.Count > 0),
            static pair =>
                Assert.True(
                    Vector3.Distance(pair.First.Model.Size, pair.Second.Model.Size) < .06f,
                    $"{pair.First.Name} changes its size with the detail"
                )
        );
        foreach (var node in fine.Concat(coarse))
        foreach (var (surface, mesh) in node.Model.Meshes)
        {
            Assert.True(
                mesh.Points.Concat(mesh.Normals).All(static v => float.IsFinite(v.Length())),
                $"{node.Name} {surface} has a corner that is no number"
            );
            Assert.True(ShareThatFacesItsNormals(mesh) > .98f, $"{node.Name} {surface} shows its inside");
        }

        static string Contents(Node node) => $"{node.Name}: {string.Join(' ', node.Model.Meshes.Keys)}";
        static IEnumerable<Shape> Meshes(Node[] nodes) => nodes.SelectMany(static node => node.Model.Meshes.Values);
    }

    [Theory, MemberData(nameof(Fleet))]
    public void Stripes_stay_in_their_place_on_the_front_while_a_vehicle_moves(string kind)
    {
        Vehicle Build() => (Vehicle)typeof(Vehicle).Assembly.CreateInstance(kind)!;
        var moving = Ops.WithDetail(.5f, Build).Drive.All;
        foreach (var (fine, coarse) in Build().Drive.All.Zip(moving))
        {
            if (!fine.Model.Meshes.TryGetValue(Surface.Livery, out var paint))
                continue;
            Bvh faces = new([.. paint.Faces]),
                coarseFaces = new([.. coarse.Model.Meshes[Surface.Livery].Faces]);
            for (float y = .5f; y < 3; y += .07f)
            for (float x = -.5f; x <= .5f; x += .05f)
                if (
                    PaintAt(paint, faces, x, y) is { } here
                    && PaintAt(coarse.Model.Meshes[Surface.Livery], coarseFaces, x, y) is { } there
                    && MathF.Abs(here.Depth - there.Depth) < .03f
                )
                    Assert.True(Vector2.Distance(here.Place, there.Place) < .08f, $"{fine.Name} at {x:0.00} {y:0.00}: {here} and {there}");
        }
    }

    /// <summary>Its icon is a narrow band on every vehicle.</summary>
    [Theory, MemberData(nameof(Fleet))]
    public void The_band_is_narrow_along_the_whole_vehicle(string kind)
    {
        const float widest = .3f; // metres
        var vehicle = (Vehicle)typeof(Vehicle).Assembly.CreateInstance(kind)!;
        var decal = Decal.Of(vehicle).Single(static decal => decal.Name == "side_band");
        using var drawn = SKBitmap.Decode(decal.Draw());
        float texel = decal.Area.Width / drawn.Width;
        int most = Enumerable.Range(0, drawn.Width).Max(x => Enumerable.Range(0, drawn.Height).Count(y => drawn.GetPixel(x, y).Red > 127));
        Assert.InRange(most * texel, .05f, widest);
    }

    /// <summary>Returns the place in the side's picture that is seen on a sheet from the front.</summary>
    static (float Depth, Vector2 Place)? PaintAt(Shape sheet, Bvh faces, float x, float y)
    {
        if (!faces.Hit(new(x, y, 9), -Vector3.UnitZ, 20, any: false, out float depth, out int face, out float u, out float v))
            return null;
        var corners = sheet.Corners.Skip(face * 3).Take(3).Select(i => new Vector2(sheet.Shade[i].Z, sheet.Shade[i].W)).ToArray();
        return (depth, corners[0] * (1 - u - v) + corners[1] * u + corners[2] * v);
    }

    [Theory, MemberData(nameof(Fleet))]
    public void Behind_the_glass_of_a_lamp_lies_its_bowl_and_no_paint(string kind)
    {
        foreach (float detail in (float[])[1, .5f])
        {
            var vehicle = Ops.WithDetail(detail, () => (Vehicle)typeof(Vehicle).Assembly.CreateInstance(kind)!);
            Part[] parts = [.. vehicle.Drive.All.OfType<Part>()];
            foreach (var lamp in parts.Where(static part => part.Model.Meshes.ContainsKey(Surface.Lens)))
            {
                var solid =
                    from part in parts
                    where part == lamp || !part.Parent!.IsSlot
                    from piece in part.Model.Meshes
                    where !piece.Key.IsSeeThrough()
                    from face in piece.Value.Faces
                    select (Face: face, Surface: piece.Key);
                Assert.True(ShareBeforeBowl(lamp.Model.Meshes[Surface.Lens], [.. solid]) > .8f, $"{lamp.Name} shows what is behind it");
            }
        }
    }

    /// <summary>Returns the share of a glass's corners behind which a bowl or a bulb lies. Its rim is wider than the bowl.</summary>
    static float ShareBeforeBowl(Shape glass, List<((Vector3, Vector3, Vector3) Face, Surface Surface)> solid)
    {
        var space = new Bvh([.. solid.Select(static one => one.Face)]);
        var inwards = -Vector3.Normalize(glass.Normals.Aggregate(Vector3.Add));
        return (float)glass.Points.Count(IsBeforeBowl) / glass.Points.Count;

        bool IsBeforeBowl(Vector3 point) =>
            space.Hit(point, inwards, 1, any: false, out _, out int face, out _, out _)
            && solid[face].Surface is Surface.Bowl or Surface.Bulb;
    }

    [Theory, MemberData(nameof(Fleet))]
    public void No_part_runs_through_the_badge(string kind)
    {
        var vehicle = (Vehicle)typeof(Vehicle).Assembly.CreateInstance(kind)!;
        Part[] parts = [.. vehicle.Drive.All.OfType<Part>()];
        foreach (var badge in parts.Where(static part => part.Name.EndsWith("_badge", StringComparison.Ordinal)))
        {
            var disc = badge.Model.Meshes[Surface.Trim];
            var centre = Model.Of(Surface.Trim, disc).Centre;
            // The feathers beside a badge may reach under its rim.
            Vector3[] points = [.. disc.Points.Select(point => Vector3.Lerp(centre, point, .8f))];
            foreach (var other in parts.Where(part => part != badge && !(part.IsOld && part.Parent == badge.Parent)))
            {
                List<(Vector3 A, Vector3 B, Vector3 C)> faces = [.. other.Model.Meshes.Values.SelectMany(static mesh => mesh.Faces)];
                var space = new Bvh(faces);
                Assert.False(points.Any(IsInside), $"{other.Name} runs through the badge");

                // From inside a part, the first face ahead is one that looks ahead too.
                bool IsInside(Vector3 point) =>
                    space.Hit(point, Vector3.UnitZ, 1, any: false, out _, out int face, out _, out _)
                    && Vector3.Cross(faces[face].B - faces[face].A, faces[face].C - faces[face].A).Z > 0;
            }
        }
    }

    [Theory, MemberData(nameof(Fleet))]
    public void Every_arm_of_a_mirror_ends_in_the_cab(string kind)
    {
        foreach (float detail in (float[])[1, .5f])
        {
            var vehicle = Ops.WithDetail(detail, () => (Vehicle)typeof(Vehicle).Assembly.CreateInstance(kind)!);
            Part[] parts = [.. vehicle.Drive.All.OfType<Part>()];
            var cab = new Bvh([.. parts.Single(static part => part.Name == "1_cab").Model.Meshes[Surface.Livery].Faces]);
            foreach (var mirrors in parts.Where(static part => part.Name.Contains("_mirrors")))
            {
                var feet = mirrors
                    .Model.Meshes[Surface.Bright]
                    .Points.Where(IsInCab)
                    .ToLookup(static point => point.X > 0, static p => p.Y);
                Assert.True(feet.Count == (mirrors.IsOld ? 1 : 2), $"{mirrors.Name} ends beside the cab");
                if (mirrors.Name.EndsWith("Tall", StringComparison.Ordinal))
                    Assert.All(feet, side => Assert.True(side.Max() - side.Min() > .2f, $"{mirrors.Name} holds by one arm only"));
            }

            // Both sides of a cab are alike.
            bool IsInCab(Vector3 point) =>
                cab.Hit(point with { X = 2 }, -Vector3.UnitX, 2 - MathF.Abs(point.X), any: true, out _, out _, out _, out _);
        }
    }

    [Theory, MemberData(nameof(Fleet))]
    public void Engine_and_interior_stay_inside_the_closed_vehicle(string kind)
    {
        foreach (float detail in (float[])[1, .5f])
        {
            var vehicle = Ops.WithDetail(detail, () => (Vehicle)typeof(Vehicle).Assembly.CreateInstance(kind)!);
            var parts = vehicle.Drive.All.OfType<Part>().ToLookup(static part => part.IsUnderLids || part.IsInside);
            // Options that are only fitted later cover nothing yet.
            var shell = new Bvh([
                .. parts[false]
                    .Where(static part => part.IsOld || !part.Parent!.IsSlot)
                    .SelectMany(Shapes)
                    .SelectMany(static mesh => mesh.Faces),
            ]);
            foreach (var part in parts[true])
                Assert.True(
                    Shapes(part)
                        .SelectMany(static mesh => mesh.Points)
                        .All(point => shell.Hit(point, Vector3.UnitY, 3, any: true, out _, out _, out _, out _)),
                    $"{part.Name} comes through what covers it"
                );
        }

        static IEnumerable<Shape> Shapes(Part part) => part.All.SelectMany(static node => node.Model.Meshes.Values);
    }

    /// <summary>
    /// Returns the share of the baked mesh's area whose winding matches its normals. Area is measured because a warp may flip a sliver.
    /// </summary>
    static float ShareThatFacesItsNormals(Shape shape)
    {
        var mesh = shape.Bake(static _ => default);
        float right = 0,
            all = 0;
        for (int i = 0; i < mesh.Indices.Length; i += 3)
        {
            var (a, b, c) = (mesh.Vertices[mesh.Indices[i]], mesh.Vertices[mesh.Indices[i + 1]], mesh.Vertices[mesh.Indices[i + 2]]);
            var area = Vector3.Cross(b.Position - a.Position, c.Position - a.Position);
            all += area.Length();
            if (Vector3.Dot(area, a.Normal + b.Normal + c.Normal) > 0)
                right += area.Length();
        }
        return right / all;
    }

    [Theory]
    [InlineData("1_floor", true)]
    [InlineData("2_open", false)] // only the first new part of a slot gives shade
    [InlineData("3_engine", false)] // lit as with its lid open
    [InlineData("4_roofOld", false)] // never there together with the new one
    public void A_part_is_shaded_by_what_usually_stands_around_it(string part, bool isShaded)
    {
        var cart = new Cart();

        Occlusion.Bake(cart);

        Assert.All(
            cart.Drive.All.Single(node => node.Name == part).Model.Meshes[Surface.Iron].Shade,
            shade => Assert.InRange(shade.X, isShaded ? 0 : .99f, isShaded ? .3f : 1)
        );
    }

    [Fact]
    public void A_corner_inside_a_neighbour_leaves_the_sheet_around_it_light()
    {
        var cart = new Cart();

        Occlusion.Bake(cart);

        Assert.All(
            cart.Drive.All.Single(static node => node.Name == "7_sheet").Model.Meshes[Surface.Iron].Shade,
            static shade => Assert.InRange(shade.X, .8f, 1)
        );
    }

    [Fact]
    public void The_template_shows_the_old_parts_in_their_places_and_is_made_once()
    {
        using var content = new ContentFolder(
            ($"{Folder}/material/iron.json", """{"shader": "Lit"}"""),
            ($"{Folder}/material/iron_worn.json", """{"shader": "Lit"}""")
        );
        int made = 0,
            builds = 0;
        Batch Cart(string digest) =>
            new(
                Folder,
                digest,
                () =>
                {
                    made++;
                    return VehicleAssets.Make(Folder, static () => new Cart());
                }
            );

        foreach (var (digest, times) in new[] { ("first", 1), ("first", 1), ("second", 2) })
        {
            content.Write("note.md", new string('x', ++builds)); // else the build sees nothing to do
            Assert.Empty(content.Build(batches: Cart(digest))!);
            Assert.Equal(times, made);
        }

        using var bundles = new FolderBundles(Path.Combine(content.Target, "AssetBundles"));
        ComponentTypes.Add(typeof(Zanth.Game.Truck).Assembly);
        Engine.Start(new() { Assets = bundles });
        try
        {
            var cart = bundles.Load<SceneObject>($"{Folder}/prefab/model")!.Instantiate(null);
            MeshRenderer Of(string part) => cart.Transform.FindDeep(part)!.Find("Iron")!.Object.Get<MeshRenderer>()!;

            Assert.Equal(
                ["1_floor", "2_open", "3_engine", "4_roofOld"],
                cart.GetAllInChildren<MeshRenderer>().Select(static r => r.Transform.Parent!.Object.Name)
            );
            Assert.Equal(("iron_worn", "iron"), (Of("4_roofOld").Materials[0].Name, Of("5_roof").Materials[0].Name));
            Assert.True(Vector3.Distance(new(-2, 1.05f, 0), Of("4_roofOld").Bounds.Centre) < 1e-3f); // its left is the engine's -x
            cart.Transform.FindDeep("lid")!.LocalAngles = new(0, 180, 0);
            Assert.True(Vector3.Distance(new(0, 1.05f, 0), Of("4_roofOld").Bounds.Centre) < 1e-3f);

            var stripes = bundles.Load<Texture>($"{Folder}/texture/modelTexture/side_band")!.Pixels!;
            Assert.Equal(
                [0xffff0000, 0, 0],
                new[] { stripes.GetPixel(1500, 200), stripes.GetPixel(500, 200), stripes.GetPixel(1500, 800) }.Select(static c => (uint)c)
            );
        }
        finally
        {
            Engine.Stop();
        }
        Assert.Equal(0, Log.Errors);
    }
}
