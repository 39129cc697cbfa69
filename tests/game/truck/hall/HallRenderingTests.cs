/*
 * Checks what scene objects hand to the renderer by reading their state, without looking at a
 * drawn picture. The first two tests enter the hall of a whole game through InHall and read the
 * live scene; the last two build a few objects by hand in a bare GameWorld. Each test disposes of
 * its own game or world at its end, while the code under test is reached through statics such as
 * OpaqueUIManager.Instance and Engine.Quality.
 */
using SkiaSharp;
using static Pelvane.Tests.RunningGame;

namespace Pelvane.Tests;

/// <summary>Tests what the hall's scene asks of the renderer.</summary>
public class HallRenderingTests
{
    static FeatureGame InHall() => new(static () => HallGame.Work(truckId: 1, stepsLeft: 5));

    [Fact]
    public void The_camera_leaves_out_only_what_the_interface_covers()
    {
        using var game = InHall();
        var twins = OpaqueUIManager.Instance!.Object;
        // The three areas belong to the three pairs below, so the corners are read only once all
        // of them are there.
        game.RunUntil(() => Shown().Count == 3);
        foreach (
            var (twin, cover) in new[]
            {
                ("truckHallMenu", "TruckHallMenuPanel/rail"),
                ("refitCard", "TruckMainPanel/refitCard"),
                ("enterGameBtn", "TruckMainPanel/enterGameBtn"),
            }
        )
        {
            var area = (RectTransform)Find($"CameraCanvas/{twin}").Transform;
            var control = (RectTransform)Find(cover).Transform;
            // The same share is used for both axes, which gives two opposite corners. They lie
            // just inside the edge, .2 units in for a side of 200, so that rounding on a shared
            // edge does not count as reaching out.
            foreach (float part in new[] { .001f, .999f })
            {
                var corner = area.ToWorldPoint(new(Vector2.Lerp(area.Area.Min, area.Area.Max, part), 0));
                Assert.True(control.Area.Contains(control.ToLocal2D(new(corner.X, corner.Y))), $"{twin} reaches out of its cover");
            }
        }

        // No frame runs before the check: with the interface gone, nothing covers the scene any
        // more, and the areas must go in the same call.
        TruckMainPanel.Current!.HideMainUI();
        Assert.Empty(Shown());
        game.AssertAllIsWell();

        List<OpaqueArea> Shown() => twins.GetAllInChildren<OpaqueArea>();
    }

    [Fact]
    public void The_house_can_be_hidden_and_its_lamps_can_glow_more()
    {
        using var game = InHall();
        var hall = TruckManager.InstanceZanth.truckRoot!;
        hall.ShowTruckOnly();
        Assert.False(hall.truckHouseRoot.ActiveSelf || hall.warehouseOutSideRoot.ActiveSelf);
        hall.ShowAll();
        Assert.True(hall.truckHouseRoot.ActiveSelf && hall.warehouseOutSideRoot.ActiveSelf);

        hall.SetBloomIntensity(2);
        Assert.Equal(2, hall.truckVolume.Object.Get<Bloom>()!.Intensity);
        // A frame passes after the Bloom is destroyed, so the next call meets a volume without one
        // and must get by.
        hall.truckVolume.Object.Get<Bloom>()!.Destroy();
        game.Frame();
        hall.SetBloomIntensity(3);
        game.AssertAllIsWell();
    }

    [Fact]
    public void Lightmaps_are_given_to_copied_meshes_and_change_places()
    {
        using var world = new GameWorld();
        var house = new SceneObject("House").Add<TruckHouse>();
        var mesh = new SceneObject("Wall", house.Transform).Add<MeshRenderer>();
        var data = mesh.Object.Add<TruckLightmapData>();
        data.SetLightmapIndex(2);
        data.SetLightmapTillingOffset(new(.5f, .5f, 0, .5f));
        house.SetLightmap();
        Assert.Equal((2, new Vector4(.5f, .5f, 0, .5f)), (mesh.LightmapIndex, mesh.LightmapScaleOffset));

        // Day and night share a name and yard has another, so only the second place may change,
        // from [yard, day] to [yard, night] and back.
        Texture day = Map("room"),
            night = Map("room"),
            yard = Map("yard");
        var maps = new SceneObject("Light").Add<Lightmaps>();
        maps.Maps = [yard, day];
        new SceneObject("Switch").Add<SwitchLightMap>().lightmapColor = night;
        SwitchLightMap.Instance!.Switch();
        Assert.Equal([yard, night], maps.Maps);
        SwitchLightMap.Instance.Switch();
        Assert.Equal([yard, day], maps.Maps);

        static Texture Map(string name) => new(new SKBitmap(1, 1), name);
    }

    [Fact]
    public void Components_of_a_scene_set_the_renderer()
    {
        using var world = new GameWorld();
        var eye = new SceneObject("Eye") { Tag = Camera.MainTag }.Add<Camera>();
        var tools = new SceneObject("Tools");
        // The mesh hangs below Tools, so its Overrides show that a component on the parent reaches
        // it.
        var mesh = new SceneObject("Mesh", tools.Transform).Add<MeshRenderer>();
        tools.Add<VolumeCameraUpdater>();
        tools.Add<RemoveSRPBatcher>();
        var setter = tools.Add<OpaqueTextureSetter>();
        world.Frame();
        Assert.False(eye.FollowsVolumes);
        Assert.NotNull(mesh.Overrides);
        Assert.True(Engine.Quality.CopiesOpaqueImage);
        // Unlike the checks above, this one runs no frame first: disabling the setter must take
        // the setting back at once.
        setter.Enabled = false;
        Assert.False(Engine.Quality.CopiesOpaqueImage);
    }
}
