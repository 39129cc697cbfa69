/*
 * Checks which frame rate, render scale, sample count and effects GameQuality chooses, and that
 * the renderer acts on them. The tests draw with a real GlRenderer into an offscreen window. Start
 * builds a world around that renderer, ships a blacklist and a checker template, and initialises
 * the loader before GameQuality. Tests then change Settings, call Set2DRender or Set3DRender and
 * read the outcome from Engine.Quality or from what was drawn.
 */
namespace Pelvane.Tests;

public sealed class QualityTests : IDisposable
{
    /// <summary>A template whose MSAA check renders black, as on a GPU with broken multisampling.</summary>
    const string Dark = "<Object space=\"world\"><With type=\"MSAAChecker\" /><With type=\"Camera\" /></Object>";
    static readonly string shipped = File.ReadAllText(SourceContent.PathOf("truck/msaaChecker/msaaChecker.xml"));

    readonly SdlWindow window = new("Test", 90, 160, offscreen: true, waitsForDisplay: false);
    readonly GlRenderer renderer;
    GameWorld? world;

    /// <summary>
    /// A field initialiser cannot use another instance field, so the renderer is made here, once
    /// the window exists.
    /// </summary>
    public QualityTests() => renderer = new(window.Gl, window);

    /// <summary>
    /// Taken down in the reverse order of creation, since the world uses the renderer and the
    /// renderer uses the window. The world is null if a test failed before Start made one.
    /// </summary>
    public void Dispose()
    {
        world?.Dispose();
        renderer.Dispose();
        window.Dispose();
    }

    /// <summary>
    /// Without a device the world keeps its own. The checker text becomes the template with which
    /// multisampling is tried out, so a test decides by it how that trial ends.
    /// </summary>
    GameQuality Start(IDevice? device = null, string checker = "")
    {
        world = new(o => o with { Device = device ?? o.Device, Renderer = renderer });
        world.Ship(
            "built-in.ab",
            ("config/MSAABlacklist", """{ "version": "1.0.0", "data": { "1": { "id": 1, "deviceModel": "Dark phone" } } }""")
        );
        Shipping.Ship("truck.ab", ("truck/msaaChecker/msaaChecker", AssetKind.Template, System.Text.Encoding.UTF8.GetBytes(checker)));
        world.ShipManifest(("truck.ab", []));
        Zanth.ResLoad.ResLoad_Zanth.InstanceZanth.Init("Android", new Dictionary<string, List<string>>(), 1);
        GameQuality.InstanceZanth.Init();
        return GameQuality.InstanceZanth;
    }

    /// <summary>
    /// Looked up at each use, so that a check after a restart reads the model that is in place
    /// then.
    /// </summary>
    static Dictionary<SetType, bool> Settings => CardGame.Model<UserModel>().userData.userSetData;

    /// <summary>
    /// The rate of the display is kept between 30 and 60: 90 is cut to 60, 24 is raised to 30, and
    /// 50 stays.
    /// </summary>
    [Theory]
    [InlineData(90, 60)]
    [InlineData(50, 50)]
    [InlineData(24, 30)]
    public void A_table_moves_as_fast_as_the_display_within_reason(int display, int frames)
    {
        Start(new Phone { Hertz = display }).SetTargetFrameRate(TargetFrameRateLevel.SuperHigh);
        GameQuality.InstanceZanth.Set2DRender();
        Assert.Equal(frames, Engine.Quality.FrameRate);
    }

    /// <summary>
    /// The better the graphics processor, the more samples and the larger the scale. The
    /// blacklisted phone has the same card as the first row and loses just its samples: 1 instead
    /// of 4, at the same scale of .75.
    /// </summary>
    [Theory]
    [InlineData("Phone", "Mali-G76", 4, .75f)]
    [InlineData("Phone", "Mali-G52", 2, .7f)]
    [InlineData("Phone", "Mali-T720", 1, .65f)]
    [InlineData("Dark phone", "Mali-G76", 1, .75f)]
    public void A_hall_costs_what_the_phone_can_pay(string model, string card, int samples, float scale)
    {
        var quality = Start(
            new Phone
            {
                Name = model,
                Card = card,
                Memory = 4096,
                Megahertz = card == "Mali-G76" ? 2800 : 2000,
            }
        );
        (Settings[SetType.FrameRate], Settings[SetType.RenderQuality], Settings[SetType.AntiAliasing]) = (false, false, true);
        quality.Set3DRender();
        Assert.Equal((30, scale, samples), (Engine.Quality.FrameRate, Engine.Quality.RenderScale, Engine.Quality.Samples));

        // The newer list replaces the shipped one and is not added to it: afterwards "Phone" is
        // barred and "Dark phone" is allowed again. The unreadable text after it must neither
        // throw nor change that.
        quality.UpdateMSAABlacklist("""{ "version": "1.0.1", "data": { "2": { "id": 2, "deviceModel": "Phone" } } }""");
        quality.UpdateMSAABlacklist("nonsense");
        Assert.Equal(model == "Dark phone", quality.IsSupportMSAA());
    }

    [Fact]
    public void Smooth_edges_that_come_out_black_are_turned_off_for_good()
    {
        Start(checker: Dark).Set3DRender();
        GameQuality.InstanceZanth.CheckRenderTextureIsAllBlack();
        world!.Frame(2);
        Assert.Equal((1, false), (Engine.Quality.Samples, Settings[SetType.AntiAliasing]));
        Assert.Null(Engine.Objects.FindFirst<MSAAChecker>());
        // The restart shows that the switched-off setting was saved and not just changed in
        // memory.
        world.Restart();
        Assert.False(Settings[SetType.AntiAliasing]);
    }

    [Fact]
    public void Smooth_edges_that_work_stay_and_are_tried_once_for_each_wish()
    {
        var quality = Start(checker: shipped);
        quality.Set3DRender();
        Assert.True(IsTried());
        Assert.False(IsTried());
        // Switching the setting off asks for no trial; switching it on again is a new wish and
        // gets one, although the same phone has already passed.
        UserDataController.instance.ChangeSetState(SetType.AntiAliasing);
        Assert.False(IsTried());
        UserDataController.instance.ChangeSetState(SetType.AntiAliasing);
        Assert.True(IsTried());
        Assert.Equal((4, true), (Engine.Quality.Samples, Settings[SetType.AntiAliasing]));

        // Asks for a trial and reports whether a checker appeared. The two frames let it finish
        // and vanish, so that a leftover cannot pass for a trial in the next call.
        bool IsTried()
        {
            quality.CheckRenderTextureIsAllBlack();
            bool tried = Engine.Objects.FindFirst<MSAAChecker>() != null;
            world!.Frame(2);
            Assert.Null(Engine.Objects.FindFirst<MSAAChecker>());
            return tried;
        }
    }

    [Fact]
    public void Without_a_GPU_the_3D_picture_has_no_effects_and_all_pixels_of_a_large_window_only_at_rest()
    {
        var quality = Start();
        Settings[SetType.RenderQuality] = true;
        quality.Set3DRender();
        Assert.Equal(!renderer.IsSoftware, Engine.Quality.PostProcessing);
        var camera = new SceneObject("Eye").Add<Camera>();

        Engine.Resize(new(270, 480));
        Assert.Equal((270, 480), DrawnPixels());
        Engine.Resize(new(1920, 1080));
        // In software a large window is first drawn at half its width and height, a quarter of the
        // pixels. The small window before it was drawn in full.
        Assert.Equal(renderer.IsSoftware ? (960, 540) : (1920, 1080), DrawnPixels());
        // Refine is repeated until it reports that nothing is left to do, which is what happens
        // while the picture rests.
        while (!renderer.Meshes.Refine(camera)) { }
        Assert.Equal((1920, 1080), DrawnPixels());

        (int, int) DrawnPixels()
        {
            using var drawn = renderer.Meshes.Read((RenderTexture)renderer.Meshes.Render(camera))!;
            return (drawn.Width, drawn.Height);
        }
    }

    [Fact]
    public void Every_combination_of_keywords_is_shown_for_one_frame()
    {
        Start();
        var shown = new SceneObject("Shape").Add<MeshRenderer>();
        var material = new Material(SurfaceShaders.Lit);
        shown.Materials = [material];
        var collector = shown.Object.Add<ShaderVariantsCollector>();
        collector.config = [Words("A", "B"), Words("C")];

        var seen = new List<string>();
        new SceneObject("Eye").Add<Looker>().Look = () => seen.Add(string.Concat(material.Keywords.Order()));
        world!.Frame(7);
        // Each config gives one of its words or none, so there are 3 times 2 combinations, with
        // the last config changing fastest. The seventh frame shows the material without keywords
        // again.
        Assert.Equal(["", "C", "A", "AC", "B", "BC", ""], seen);

        static KeywordConfig Words(params string[] words)
        {
            var config = new SceneObject("Words").Add<KeywordConfig>();
            config.keywords = words;
            return config;
        }
    }

    /// <summary>
    /// Calls Look once per frame, which lets the test note the keywords frame by frame.
    /// </summary>
    sealed class Looker : Component
    {
        public Action Look = static () => { };

        protected override void OnLateUpdate() => Look();
    }
}
