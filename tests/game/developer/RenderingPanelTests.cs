/*
 * Checks the rendering panel's switches and its text console against the live scene and the
 * engine's quality settings. The two long tests go through a list of controls or commands, each
 * with a function that reads the value it should change, and compare the readings before and
 * after. One game runs through the whole list without a reset, so every entry starts from what the
 * earlier ones left. The garage's switches need a game inside the garage, and the last test
 * follows the panel's walk through the scenes back to a usable hall.
 */
using static Pelvane.Tests.RunningGame;

namespace Pelvane.Tests;

public class RenderingPanelTests
{
    const string Panel = "CommonProfilerTestPanel";

    static FeatureGame InHall() => new(static () => HallGame.Work(truckId: 1, stepsLeft: 5));

    static void Open(FeatureGame game)
    {
        UIKit.OpenPanel(UICfg.ProfilerTestPanel);
        game.RunUntilReady($"{Panel}/btn_close");
    }

    [Fact]
    public void Every_switch_acts_on_the_scene_or_the_renderer()
    {
        using var game = InHall();
        Open(game);
        var hall = TruckManager.InstanceZanth.truckRoot!;
        // The three antialiasing buttons share one setting, so each press replaces the mode chosen
        // by the one before. Their order decides the labels expected below: after FXAA, SMAA and
        // TAA only the last is on. BtnAAQuality comes after them, while TAA is the mode in use.
        var switches = new (string Button, Func<object> Effect)[]
        {
            ("BtnSpeed", static () => Engine.Clock.Scale),
            ("BtnCar", () => hall.CarEntity.ActiveSelf),
            ("BtnHouse", () => hall.truckHouseRoot.ActiveSelf),
            ("BtnProcessing", static () => Engine.Quality.PostProcessing),
            ("BtnFXAA", static () => Engine.Quality.Antialiasing == AntialiasingMode.FXAA),
            ("BtnSMAA", static () => Engine.Quality.Antialiasing == AntialiasingMode.SMAA),
            ("BtnTAA", static () => Engine.Quality.Antialiasing == AntialiasingMode.TAA),
            ("BtnAAQuality", static () => Engine.Quality.AntialiasingQuality),
            ("BtnSRPBatch", static () => Engine.Quality.BatchesMaterials),
            ("BtnMSAA", static () => Engine.Quality.Samples),
            ("BtnFrameLimit", static () => Engine.Quality.FrameRate),
            ("SliderRenderScale", static () => Engine.Quality.RenderScale),
        };
        foreach (var (button, effect) in switches)
        {
            object before = effect();
            game.Tap($"{Panel}/{button}");
            // The value is read right after the tap, with no further wait here, so a switch has to
            // act at once. The readings are boxed, so Equals compares their values.
            Assert.False(before.Equals(effect()), $"{button} has changed nothing: {before}");
        }
        // The labels must follow the real state as well. FXAA and SMAA were switched on by their
        // own buttons, yet have to read "off" once another mode has taken their place.
        Assert.Equal(
            ["Car(off)", "FXAA(off)", "SMAA(off)", "TAA(on)", "AAQuality(Low)", "SRPBatch(off)"],
            new[] { "BtnCar", "BtnFXAA", "BtnSMAA", "BtnTAA", "BtnAAQuality", "BtnSRPBatch" }.Select(static button =>
                Words($"{Panel}/{button}")
            )
        );
        // The garage is behind closed doors, so there is nothing of it to switch.
        Assert.False(Shows($"{Panel}/BtnGarage") || Shows($"{Panel}/BtnContent"));
        game.AssertAllIsWell();
    }

    [Fact]
    public void The_garage_and_its_decorations_can_be_switched_off_and_on_inside_it()
    {
        using var game = GarageGame.Start();
        Open(game);
        var scene = TransformList.Instance!;
        // Each part is pressed twice, which shows that the switch works both ways and leaves the
        // scene complete for the next one.
        foreach (var (button, part) in new[] { ("BtnGarage", scene.garage), ("BtnContent", scene.content) })
        {
            game.Tap($"{Panel}/{button}");
            Assert.False(part.ActiveSelf);
            game.Tap($"{Panel}/{button}");
            Assert.True(part.ActiveSelf);
        }
        game.AssertAllIsWell();
    }

    [Fact]
    public void Every_command_of_the_console_acts_and_the_last_one_is_offered_again()
    {
        using var game = InHall();
        Open(game);
        var truck = TruckManager.InstanceZanth.CurTruck!.Object;
        var hall = TruckManager.InstanceZanth.truckRoot!;
        var effects = hall.truckVolume.Object;
        var race = TruckMainPanel.Current!.widget_race;
        // The entries are run from top to bottom on the same truck and hall, which are fetched
        // once above. "updatevolume" stands twice because it has to change the setting and then
        // change it again. "t" touches several settings, so its effect is a tuple, which counts as
        // changed as soon as one of the four differs. The last entry has a second use: its text is
        // the one expected when the panel is opened again.
        var commands = new (string Command, Func<object> Effect)[]
        {
            ("50", static () => Engine.Quality.FrameRate),
            ("Ani", () => truck.Get<ClipPlayer>()!.Enabled),
            ("aniso", () => SceneTextures.Of(truck, "_DecalTex1", "_DecalTex2").Max(static texture => texture.AnisoLevel)),
            ("opt", static () => KlondikeConfig.OptimizeCard),
            ("emission", () => truck.GetInChildren<MeshRenderer>()!.Materials[0].HasKeyword("_EMISSION_ON")),
            ("widgetrace", () => race.animatedIcon.ActiveSelf),
            ("par", static () => TruckMainPanel.Current!.startButtonEffect.ActiveSelf),
            ("loadp", static () => Engine.LoadingPriority),
            ("prez", static () => OpaqueUIManager.Instance!.Object.ActiveSelf),
            ("outside", () => hall.warehouseOutSideRoot.ActiveSelf),
            ("shadowcascat", static () => Engine.Quality.ShadowCascades),
            ("updatevolume", static () => Camera.Main!.FollowsVolumes),
            ("updatevolume", static () => Camera.Main!.FollowsVolumes),
            ("Bloom", () => effects.Get<Bloom>()!.Enabled),
            ("vig", () => effects.Get<Vignette>()!.Enabled),
            ("color", () => effects.Get<ColorAdjustments>()!.Enabled),
            ("volume", () => hall.truckVolume.Enabled),
            ("t", () => (Engine.Quality.PostProcessing, Engine.Quality.Hdr, Engine.Quality.RenderScale, hall.truckVolume.Enabled)),
            ("lut", static () => ColorGradingLutPass.Optimize),
            ("ui", static () => UIKit.Root.GetPanelParent(UILevel.Truck).Object.Get<Canvas>()!.Enabled),
        };
        foreach (var (command, effect) in commands)
        {
            object before = effect();
            // The command is put straight into the field, which replaces the one before; typing
            // could add to it.
            Find($"{Panel}/InputField").Get<InputField>()!.Value = command;
            game.Tap($"{Panel}/BtnControl");
            Assert.False(before.Equals(effect()), $"{command} has changed nothing: {before}");
        }
        game.Tap($"{Panel}/btn_close");
        game.RunUntilHallIsBack();
        Open(game);
        // This has to name the last command of the list, so a command added at the end must be
        // entered here too.
        Assert.Equal("ui", Find($"{Panel}/InputField").Get<InputField>()!.Value);
    }

    [Fact]
    public void The_walk_through_the_scenes_ends_in_a_hall_that_can_be_used()
    {
        using var game = InHall();
        Open(game);
        game.Tap($"{Panel}/BtnShaders");
        // The walk has to be seen in the display scene first. A wait for the truck scene alone
        // could be met before the walk has even started.
        game.RunUntil(static () => Engine.Scenes.Active.Name == SceneRes.TruckDisplay);
        game.RunUntil(static () => Engine.Scenes.Active.Name == SceneRes.Truck);
        game.RunUntilHallIsBack();
    }
}
