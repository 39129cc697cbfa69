/*
 * Plays the drive-out scene with a minimal vehicle and checks that the wheel stays in view, that
 * the picture goes dark at the right time and that the career moves on to the reward. DriveOut
 * ships the bundles, begins a career, loads the scene and returns its controller. The tests then
 * advance the world's clock, send skip events and read the outcome through IsOver, which looks at
 * the career's bookmark instead of the scene.
 */
using static Pelvane.Tests.Shipping;

namespace Pelvane.Tests;

/// <summary>Tests the real drive cutscene with a one-wheel vehicle and a placeholder road.</summary>
public sealed class DriveTests : IDisposable
{
    const string Road = """
        <Object space="world">
          <TruckOutSideController img_mask="#mask" ground="#ground">
            <MeshRenderer name="ground" mesh="scenes/ground" materials="scenes/ground" />
            <Canvas space="flat"><Image name="mask" color="#00000000" /></Canvas>
          </TruckOutSideController>
        </Object>
        """;

    /// <summary>
    /// The wheel's centre is half a unit above the ground, so its radius is .5. Rolling z units
    /// must turn it by z / .5 radians: a quarter turn after about .785 units.
    /// </summary>
    const string Film = """
        <Use template="truck/outside/film">
          <Truck carBodyRoot="#body"><Object name="wheel_fl" at="0 0.5 0" /><Object name="body" /></Truck>
        </Use>
        """;

    readonly Career career = new();

    public void Dispose() => career.Dispose();

    static bool IsOver => TruckManager.InstanceZanth.Bookmark.Delivery == DeliveryStage.Reward;

    /// <summary>
    /// With null no vehicle bundle is shipped, although the manifest below still names it.
    /// </summary>
    TruckOutSideController DriveOut(string? film = Film)
    {
        Ship(AssetBundleRes.CommonAb, [.. Templates.All.Where(static asset => asset.Path == "common/kit/UIRoot")]);
        Ship(AssetBundleRes.TruckAb, [.. Templates.All.Where(static asset => asset.Path.StartsWith("truck/outside/"))]);
        Ship(
            "scenes.ab",
            Written("scenes/" + SceneRes.TruckDisplay, Road, AssetKind.Template),
            Written("scenes/ground", """{"shader": "Lit"}"""),
            ("scenes/ground", AssetKind.Mesh, new Mesh([], []).ToBytes())
        );
        if (film != null)
            Ship(
                TruckFunc.GetTruckAssetBundleName(1),
                Written("truckAsset/truck_1/prefab/TimelineRoot", film, AssetKind.Template),
                Written("truckAsset/truck_1/config/step", Career.StepFile)
            );
        career.World.ShipManifest(
            (AssetBundleRes.CommonAb, []),
            (AssetBundleRes.TruckAb, []),
            ("scenes.ab", []),
            (TruckFunc.GetTruckAssetBundleName(1), [])
        );
        Zanth.ResLoad.ResLoad_Zanth.InstanceZanth.Init("Android", new Dictionary<string, List<string>>(), 1);
        UIRoot.Place();
        Career.Begin(1, Career.Steps);
        Career.Commands.ClearTruckNeedEnterCommand(1);
        // The scene comes last because the controller that it creates works with the bundles, UI
        // root and career set up above.
        Engine.Scenes.LoadNow(SceneRes.TruckDisplay);
        return Engine.Objects.FindFirst<TruckOutSideController>()!;
    }

    [Theory]
    [InlineData(1080, 1920, .15f)]
    [InlineData(1920, 1080, .3f)]
    public void The_vehicle_stays_large_in_the_picture_and_rolls_until_all_is_dark(int width, int height, float leastShare)
    {
        var outside = DriveOut();
        Engine.Resize(new(width, height));
        var wheel = outside.Transform.FindDeep("wheel_fl")!;
        for (int second = 0; second < 17; second++)
        {
            career.World.Run(1);
            var seen = Camera.Main!.ToViewport(wheel.Position + new Vector3(0, 1, -1));
            Assert.True(seen is { X: > 0 and < 1, Y: > 0 and < 1, Z: > 0 }, $"out of sight after {second + 1} s");
            // Both points lie one unit towards -Z from the wheel. Viewport heights run from 0 to
            // 1, so the difference is the share of the picture's height that 2.5 units take up.
            float share =
                Camera.Main!.ToViewport(wheel.Position + new Vector3(0, 2.5f, -1)).Y
                - Camera.Main!.ToViewport(wheel.Position - Vector3.UnitZ).Y;
            Assert.True(share > leastShare, $"{share:P0} of the height after {second + 1} s");
            // The wheel has turned by exactly the distance that it has rolled.
            Assert.Equal(MathF.Sin(wheel.Position.Z / .5f), wheel.Up.Z, tolerance: .01f);
        }
        Assert.True(wheel.Position.Z > 100);
        // After 17 s the mask is still clear. The fade must then be complete within another 2.5 s.
        Assert.Equal((0, false), (outside.img_mask.Alpha, IsOver));
        career.World.Run(2.5f);
        Assert.True(IsOver);
        Assert.Equal(1, outside.img_mask.Alpha, tolerance: .01f);
    }

    /// <summary>
    /// The first case skips early and is dark about 2.2 s later. The second skips at 18.2 s, when
    /// the fade is already running, and still ends at about 19.2 s.
    /// </summary>
    [Theory]
    [InlineData(3, 2.2f)]
    [InlineData(18.2f, 1)]
    public void Skipping_begins_the_fade_and_never_draws_it_out(float after, float left)
    {
        DriveOut();
        career.World.Run(after);
        CardGame.Send(new TruckSkipOutsideEvent());
        career.World.Run(left - .2f);
        Assert.False(IsOver);
        // A second skip during the fade must not restart it, or the end would miss the next .4 s.
        CardGame.Send(new TruckSkipOutsideEvent());
        career.World.Run(.4f);
        Assert.True(IsOver);

        // Clearing the bookmark shows whether the end is reported again. The 20 s outlast the
        // whole film.
        TruckManager.InstanceZanth.Bookmark.Delivery = DeliveryStage.None;
        career.World.Run(20);
        Assert.False(IsOver);
    }

    /// <summary>
    /// Null leaves the film's bundle out, while the other case ships a template that has no film in
    /// it.
    /// </summary>
    [Theory]
    [InlineData(null)]
    [InlineData("<Object space=\"world\" />")]
    public void Without_a_film_the_way_to_the_reward_is_open_at_once(string? film)
    {
        DriveOut(film);
        career.World.Frame(3);
        Assert.True(IsOver);
    }
}
