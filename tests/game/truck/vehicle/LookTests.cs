/*
 * Checks which materials each kind of step changes, what it leaves alone, and how the dissolve,
 * the install sparkles and the shadow follow such changes. The constructor ships one bundle with
 * the toy, its steps and a material for every surface role, then builds a vehicle without any
 * recorded step. Do applies a step, at once when no callback is given and as a dissolve otherwise.
 * Of, Those and Looks read the materials back, so that tests can compare names of renderers or
 * whole looks. RestoreTruckCurView undoes whatever was only tried, and Dispose fails a test during
 * which the world counted an error.
 */
namespace Pelvane.Tests;

/// <summary>Tests how and when steps change materials, on a toy vehicle whose meshes are single triangles.</summary>
public sealed class LookTests : IDisposable
{
    const string Own = "truckAsset/truck_1/";
    /// <summary>
    /// These are the keys of the steps in StepFile, and their order is that of the loop that runs
    /// from Wash to Nothing.
    /// </summary>
    const int Wash = 1,
        Renew = 2,
        Red = 3,
        Seat = 4,
        Tint = 5,
        Stripes = 6,
        Sign = 7,
        Ink = 8,
        Brass = 9,
        Pearl = 10,
        FirstOnly = 11,
        Hidden = 12,
        Nothing = 13;

    /// <summary>
    /// The number in an object's name is its part id. The seat lies inside the cab but is a part of
    /// its own, so steps for part 1 pass it by. Under DCM_plate, the renderer three levels down is
    /// left alone while the one four levels down is reached. The spray's particles live 9 s, so
    /// none dies while they are counted.
    /// </summary>
    static readonly string toy = $"""
        <Truck space="world">
          <With type="ClipPlayer" clips="{Own}hop" />
          <Object name="1_cab">
            {Renderer("shell", "livery")} {Renderer("sill", "body")} {Renderer("roof", "trim")} {Renderer("handle", "bright")} {Renderer(
            "pane",
            "glass"
        )}
            <Object name="DCM_plate"><Object><Object>{Renderer("plate", "body")}<Object>{Renderer(
            "deep",
            "body"
        )}</Object></Object></Object></Object>
            <Object name="2_seat">{Renderer("leather", "dyed")}</Object>
          </Object>
          <Object name="3_visor" active="false">{Renderer("visor", "livery")}</Object>
          <SweepEffect name="spray" density="10"><With type="Particles3D" life="9 9" /></SweepEffect>
          <Particles3D name="Fx_install" />
          <TruckShadow shadowCamera="#eye" shadow="#patch">
            <With type="TruckShadowFreezer" />
            <Camera name="eye" active="false" />
            <MeshRenderer name="patch" />
          </TruckShadow>
        </Truck>
        """;

    /// <summary>
    /// Steps 1 and 2 differ only in the 500 and 1000 of operate: the first washes, the second
    /// renews. Steps 10 and 11 differ only in the last value: 1 reaches all suitable surfaces of
    /// the part, 0 just the first. The third entry of step 3 names the effect that sprays during
    /// its dissolve.
    /// </summary>
    const string StepFile = """
        {"1": {"type": 4, "relateModel": ["1"], "operate": ["0", "500"]},
         "2": {"type": 4, "relateModel": ["1"], "operate": ["0", "1000"]},
         "3": {"type": 5, "relateModel": ["1", "3"], "operate": ["0", "1000", "spray"], "choice": ["red"]},
         "4": {"type": 5, "relateModel": ["2"], "operate": ["0", "1000"], "choice": ["red"]},
         "5": {"type": 11, "relateModel": ["1"], "operate": ["0", "1000"], "choice": ["red"]},
         "6": {"type": 6, "relateModel": ["1", "3"], "operate": ["0", "1000", "", "1"], "choice": ["stripes"]},
         "7": {"type": 6, "relateModel": ["1"], "operate": ["0", "1000", "", "1"], "choice": ["sign"]},
         "8": {"type": 14, "relateModel": ["1"], "operate": ["0", "1000"], "choice": ["blue", "red"]},
         "9": {"type": 7, "relateModel": ["1"], "operate": ["0", "1000"], "choice": ["brass"]},
         "10": {"type": 13, "relateModel": ["1"], "operate": ["0", "1000", "", "1"], "choice": ["1"]},
         "11": {"type": 13, "relateModel": ["1"], "operate": ["0", "1000", "", "0"], "choice": ["1"]},
         "12": {"type": 5, "relateModel": ["3"], "operate": ["0", "1000"], "choice": ["red"]},
         "13": {"type": 6, "relateModel": ["2", "77"], "operate": ["0", "1000"], "choice": ["sign"]}}
        """;

    readonly Career career = new();
    readonly Truck truck;

    public LookTests()
    {
        // All corners have x = 0, so the box around the triangle has no volume. The sparkle counts
        // below rely on that.
        MeshVertex Corner(float y, float z) => new(new(0, y, z), Vector3.UnitX, default, default, Vector4.One);
        // Each role's material starts worn, with the keyword and a wear of 1, and only livery
        // carries an old side paint. The pictures differ in width, 8 for "wide" and 4 for
        // "square", which is how a test tells a side paint from a sign.
        Shipping.Ship(
            TruckFunc.GetTruckAssetBundleName(1),
            [
                Text("prefab/truck", toy, AssetKind.Template),
                Text("hop", """<Clip><Track object="1_cab" property="y" keys="0=1 1=0" /></Clip>""", AssetKind.Clip),
                Text("config/step", StepFile),
                Text("config/part", "{}"),
                Text("config/color", """{"red": {"rgb": [255, 0, 0], "ColorAlpha": 51}, "blue": {"rgb": [0, 0, 255]}}"""),
                Text(
                    "config/metallic",
                    """{"brass": {"mainTexMetInt": 1000, "mainTexIntRatio": 500, "smoothSideInt": 900, "coatMask": 1000}}"""
                ),
                Text(
                    "config/theme",
                    """{"stripes": {"relateModel": ["1", "3"], "textureName": ["wide", "wide"]}, "sign": {"relateModel": ["1"], "textureName": ["square"]}}"""
                ),
                Text(
                    "material/defaultMaterial",
                    """{"shader": "Vehicle", "values": {"_Decal1Color": [1, 1, 1], "_Decal2Color": [1, 1, 1]}}"""
                ),
                .. Enum.GetValues<SurfaceRole>()
                    .Select(static role =>
                        Text(
                            $"material/{role}",
                            $$"""
                            {"shader": "Vehicle", "keywords": ["WORN"], "values": {"_Role": {{(int)role}}, "_Wear": 1{{(
                                role == SurfaceRole.Livery ? $", \"_DecalTex1\": \"{Own}old\"" : ""
                            )}} } }
                            """
                        )
                    ),
                (Own + "old", AssetKind.Texture, Shipping.Picture(8, 4)),
                (Own + "texture/modelTexture/wide", AssetKind.Texture, Shipping.Picture(8, 4)),
                (Own + "texture/modelTexture/square", AssetKind.Texture, Shipping.Picture()),
                (Own + "triangle", AssetKind.Mesh, new Mesh([Corner(0, -2), Corner(1, 0), Corner(0, 2)], [0, 1, 2]).ToBytes()),
            ]
        );
        truck = NewTruck();

        static (string, AssetKind, byte[]) Text(string path, string text, AssetKind kind = AssetKind.Text) =>
            Shipping.Written(Own + path, text, kind);
    }

    public void Dispose()
    {
        // An error that the code under test catches and logs would otherwise go unnoticed.
        Assert.Equal(0, career.World.Errors);
        career.Dispose();
    }

    static string Renderer(string name, string role) =>
        $"""<MeshRenderer name="{name}" mesh="{Own}triangle" materials="{Own}material/{role}" />""";

    /// <summary>
    /// The empty record keeps the stored progress out, so each vehicle made here starts with the
    /// look of its template.
    /// </summary>
    static Truck NewTruck()
    {
        var made = TruckFunc.Instance.CreateTruck(1, new SceneObject("Entity").Transform, withInit: false)!;
        made.InitTruck(new TruckPerVehicleData { truckId = 1 });
        return made;
    }

    /// <summary>
    /// With a null callback the step takes effect before the call returns. With a callback it
    /// dissolves, and needs the world to run until it ends.
    /// </summary>
    void Do(int step, Action? done = null) => truck.RefreshViewByParam(step, 0, "", 0, done);

    Material Of(string renderer) => truck.Transform.FindDeep(renderer)!.Object.Get<MeshRenderer>()!.Materials[0];

    /// <summary>
    /// Includes hidden parts such as the visor, and leaves out the shadow's patch, which has no
    /// material.
    /// </summary>
    static IEnumerable<MeshRenderer> Renderers(Truck of) =>
        of.Object.GetAllInChildren<MeshRenderer>(inactive: true).Where(static renderer => renderer.Materials.Count > 0);

    /// <summary>
    /// The names come in the order of the hierarchy, which the expected strings must follow.
    /// </summary>
    string Those(Func<Material, bool> that) =>
        string.Join(' ', Renderers(truck).Where(renderer => that(renderer.Materials[0])).Select(static renderer => renderer.Name));

    /// <summary>Lists every keyword and value of every material.</summary>
    static string[] Looks(Truck of) =>
        [
            .. Renderers(of)
                .Select(static renderer =>
                {
                    // Keywords and values are sorted together below, so two looks are equal even
                    // if their entries were set in a different order.
                    List<string> words = [.. renderer.Materials[0].Keywords];
                    foreach (var (name, value) in renderer.Materials[0])
                        words.Add($"{name}={value}");
                    return string.Join(' ', words.Order());
                }),
        ];

    /// <summary>
    /// "changed" lists the renderers that have gained the value, "renewed" those that have lost
    /// their wear. Paint for part 1 colours shell, sill and deep but also renews roof, handle and
    /// pane. Side paint and sign renew just the shell, and pearl renews nothing. Paint reaches the
    /// hidden visor, whereas the stripes do not, although their step lists it.
    /// </summary>
    [Theory]
    [InlineData(Red, Look.Colour, "shell sill deep visor", "shell sill roof handle pane deep visor")]
    [InlineData(Seat, Look.Colour, "leather", "leather")]
    [InlineData(Tint, Look.Colour, "pane", "shell sill roof handle pane deep")]
    [InlineData(Brass, Look.Colour, "handle", "shell sill roof handle pane deep")]
    [InlineData(Sign, Look.Sign, "shell", "shell")]
    [InlineData(Stripes, Look.SidePaintInk, "shell", "shell")]
    [InlineData(Pearl, Look.Pearl, "shell sill roof deep", "")]
    [InlineData(FirstOnly, Look.Pearl, "shell", "")]
    public void A_step_reaches_only_the_materials_that_it_concerns(int step, string value, string changed, string renewed)
    {
        Do(step);
        Assert.Equal(changed, Those(material => material.Has(value)));
        Assert.Equal(renewed, Those(static material => material.GetFloat(Look.Wear) == 0));
        Assert.Equal(renewed, Those(static material => !material.HasKeyword("WORN")));
    }

    [Fact]
    public void A_wash_leaves_rust_and_old_stripes_and_never_brings_them_back()
    {
        Do(Wash);
        // The second wash must not reduce the wear any further.
        Do(Wash);
        Assert.Equal((Look.Washed, true), (Of("shell").GetFloat(Look.Wear), Of("shell").Has(Look.SidePaint)));
        Do(Renew);
        // After the renewal the wear is 0, and a wash must not raise it to Look.Washed again.
        Do(Wash);
        Assert.Equal((0, false), (Of("shell").GetFloat(Look.Wear), Of("shell").Has(Look.SidePaint)));
        Assert.Empty(Of("shell").Keywords);
    }

    [Fact]
    public void Mended_bodywork_waits_in_primer_until_it_is_painted_and_keeps_its_paint()
    {
        Do(Renew);
        var primer = Of("shell").Get<Vector4>(Look.Colour);
        // Equal red and green stand for a neutral primer, and shell and sill must share it. The
        // roof is trim, so it gets none.
        Assert.Equal((primer.X, primer.X), (Of("sill").Get<Vector4>(Look.Colour).X, primer.Y));
        Assert.False(Of("roof").Has(Look.Colour));
        Do(Red);
        // Renewing again must keep the red, since primer goes only where there is no paint yet.
        Do(Renew);
        Assert.Equal(new(1, 0, 0, 1), Of("shell").Get<Vector4>(Look.Colour));
    }

    [Fact]
    public void Stripes_and_sign_outlast_paint_and_the_ink_goes_to_the_sign()
    {
        // The sign is put on before the stripes and the paint, so this also shows that neither of
        // them removes it.
        foreach (int step in new[] { Sign, Stripes, Red, Ink })
            Do(step);
        var shell = Of("shell");
        Assert.Equal((8, 4), (shell.Get<Texture>(Look.SidePaint)!.Width, shell.Get<Texture>(Look.Sign)!.Width));
        // The ink step's first choice is blue, which is UnitZ. With both a side paint and a sign
        // on the shell, the sign takes it and the side paint stays white.
        Assert.Equal((Vector3.One, Vector3.UnitZ), (shell.Get<Vector3>(Look.SidePaintInk), shell.Get<Vector3>(Look.SignInk)));
    }

    [Fact]
    public void A_sign_is_not_tinted_in_the_colour_of_the_paint_below_it()
    {
        Do(Red);
        Do(Sign);
        Of("shell").Set(Look.LineInk, Vector3.UnitY);
        // Option 1 is red, the same as the paint, and the sign would vanish in it. The sign then
        // takes the line's ink, which was set to green above to be recognisable.
        truck.RefreshViewByParam(Ink, 1, "", 0);
        Assert.Equal(Vector3.UnitY, Of("shell").Get<Vector3>(Look.SignInk));
    }

    [Fact]
    public void Nothing_adds_up_nothing_is_left_of_what_was_tried_and_no_other_vehicle_hears_of_it()
    {
        string[] template = Looks(truck);
        // The steps pile up on one vehicle, and each is done twice. The second time must change
        // nothing, whatever the earlier steps have left.
        for (int step = Wash; step <= Nothing; step++)
        {
            Do(step);
            string[] once = Looks(truck);
            Do(step);
            Assert.Equal(once, Looks(truck));
        }
        // A vehicle made afterwards still looks like the template, so the steps have not written
        // into materials that vehicles share.
        Assert.Equal(template, Looks(NewTruck()));
        truck.RestoreTruckCurView();
        Assert.Equal(template, Looks(truck));
    }

    /// <summary>
    /// The two cases that are not seen end at once. Hidden paints only the inactive visor. Nothing
    /// puts a sign on part 2, which the sign's theme does not list, and on part 77, which does not
    /// exist.
    /// </summary>
    [Theory]
    [
        InlineData(Wash, true),
        InlineData(Red, true),
        InlineData(Tint, true),
        InlineData(Stripes, true),
        InlineData(Ink, true),
        InlineData(Brass, true),
        InlineData(Pearl, true)
    ]
    [InlineData(Hidden, false), InlineData(Nothing, false)]
    public void A_dissolve_ends_once_and_leaves_what_the_step_does_at_a_stroke(int step, bool isSeen)
    {
        // The step is first done without a dissolve to record the look that the dissolve must
        // arrive at.
        Do(step);
        string[] wanted = Looks(truck);
        truck.RestoreTruckCurView();

        int ends = 0;
        Do(step, () => ends++);
        career.World.Run(Truck.ChangeDissoDuration / 2);
        // Halfway, a visible step has not ended and at least one material carries the dissolve
        // keyword. A step with nothing to show has ended already and has set none.
        Assert.Equal((isSeen ? 0 : 1, isSeen), (ends, Those(static material => material.HasKeyword("_DISSOLVE_ON")) != ""));
        career.World.Run(Truck.ChangeDissoDuration * 2);
        Assert.Equal(1, ends);
        // This also fails if the dissolve leaves its keyword or a value behind.
        Assert.Equal(wanted, Looks(truck));
    }

    [Fact]
    public void A_dissolve_gives_way_to_the_next_step_and_is_forgotten_by_a_rebuild()
    {
        string[] template = Looks(truck);
        List<int> ends = [];
        Do(Red, () => ends.Add(Red));
        career.World.Run(1);
        Assert.InRange(truck.Object.GetInChildren<Particles3D>()!.Count, 15, 35); // those of the front half

        // A new step finishes the running one at once: Red's callback is called and the shell has
        // its full colour before Stripes begins to dissolve.
        Do(Stripes, () => ends.Add(Stripes));
        Assert.Equal(new(1, 0, 0, 1), Of("shell").Get<Vector4>(Look.Colour));
        career.World.Run(1);
        truck.RestoreTruckCurView();
        career.World.Run(3);
        // The restore drops the dissolve of Stripes without calling its callback, even after the
        // time that it would have needed.
        Assert.Equal([Red], ends);
        Assert.Equal(template, Looks(truck));
    }

    [Fact]
    public void Sparkles_begin_on_a_part_wherever_it_stands_and_go_out()
    {
        truck.Transform.Position = new(50, 0, 0);
        truck.Parts.Find("2")!.Transform.LocalPosition = new(0, 7, 0);
        var sparkles = truck.Transform.Find("Fx_install")!.Object.Get<Particles3D>()!;
        var effects = new TruckEffectController(truck.Object);

        // The visor is hidden and yields no renderers, so the ten sparkles counted below are those
        // of the seat's one flat mesh.
        effects.ShowInstallEffect(truck.Parts.Find("3")!.GetAllInChildren<MeshRenderer>());
        effects.ShowInstallEffect(truck.Parts.Find("2")!.GetAllInChildren<MeshRenderer>());
        career.World.Frame();
        Assert.Equal((10, 50), (sparkles.Count, sparkles.Bounds.Max.X));
        // The triangle is one unit high and its part is raised by 7, so sparkles that begin on it
        // lie between 7 and 8. The 50 in x shows that the bounds are in world space.
        Assert.InRange(sparkles.Bounds.Max.Y, 7.1f, 8);
        career.World.Run(2);
        Assert.True(sparkles.Bounds.IsEmpty);
    }

    [Fact]
    public void Sparkles_begin_on_a_skinned_mesh_where_its_bones_have_moved_it()
    {
        var seat = truck.Parts.Find("2")!;
        var bone = new SceneObject("bone", seat.Transform).Transform;
        var belt = new SceneObject("belt", seat.Transform).Add<SkinnedMesh>();
        belt.Mesh = seat.GetInChildren<MeshRenderer>()!.Mesh;
        // Every vertex hangs on bone 0 with full weight, so moving the bone by 7 moves the whole
        // mesh while its object stays where it was.
        belt.Skin = new(
            [Matrix4x4.Identity],
            [.. belt.Mesh!.Vertices.ToArray().Select(static _ => new BoneWeights(0, 0, 0, 0, Vector4.UnitX))]
        );
        belt.Bones = [bone];
        bone.LocalPosition = new(0, 7, 0);

        new TruckEffectController(truck.Object).ShowInstallEffect([belt]);
        career.World.Frame();
        var sparkles = truck.Transform.Find("Fx_install")!.Object.Get<Particles3D>()!;
        Assert.Equal(10, sparkles.Count);
        Assert.InRange(sparkles.Bounds.Max.Y, 7.1f, 8);
    }

    [Fact]
    public void The_shadow_is_drawn_after_each_change_and_rests_in_between()
    {
        // The camera starts out inactive, so the search has to include inactive objects. Frames
        // writes '#' for a frame in which it is on and '.' for one in which it rests.
        var camera = truck.Object.GetInChildren<Camera>(inactive: true)!;
        string Frames(int count) =>
            string.Concat(
                Enumerable
                    .Range(0, count)
                    .Select(_ =>
                    {
                        career.World.Frame();
                        return camera.IsActive ? '#' : '.';
                    })
            );

        // Building the vehicle asks for one drawing of the shadow.
        Assert.Equal("#..", Frames(3));
        truck.Object.Get<ClipPlayer>()!.Play("hop");
        truck.Object.GetInChildren<TruckShadow>()!.RefreshOneFrame(); // must not end the following
        // The clip lasts 1 s and moves the cab, so the shadow is drawn in each frame until it
        // ends.
        Assert.Equal("####", Frames(4));
        career.World.Run(1);
        Assert.Equal("..", Frames(2));

        // Nothing is rendered while the vehicle is hidden, so the shadow update stays pending.
        truck.Object.SetActive(false);
        truck.RestoreTruckCurView();
        career.World.Frame(5);
        truck.Object.SetActive(true);
        Assert.Equal("#..", Frames(3));
    }

    [Fact]
    public void Each_mesh_of_a_part_sparkles_by_its_volume()
    {
        MeshVertex Corner(Vector3 place) => new(place, Vector3.UnitX, default, default, Vector4.One);
        // The shell's box becomes 2 x 1 x 1, a volume of 2, which gives 80 sparkles. The flat
        // meshes have none and give 10 each. The cab has seven of those, counting the seat's, so
        // 150 are expected.
        truck.Transform.FindDeep("shell")!.Object.Get<MeshRenderer>()!.Mesh = new(
            [Corner(default), Corner(new(2, 0, 0)), Corner(new(0, 1, 1))],
            [0, 1, 2]
        );
        var cab = truck.Parts.Find("1")!;
        new TruckEffectController(truck.Object).ShowInstallEffect(cab.GetAllInChildren<MeshRenderer>());
        int flatMeshes = cab.GetAllInChildren<MeshRenderer>().Count - 1;
        Assert.Equal(80 + 10 * flatMeshes, truck.Transform.Find("Fx_install")!.Object.Get<Particles3D>()!.Count);
    }
}
