/*
 * Checks how steps show, hide and move parts, and that a paid step reports its end once and gives
 * the screen back. The constructor ships a toy vehicle with ten steps, begins a career and creates
 * the vehicle from the stored progress. A step reaches the vehicle in three ways: tried through
 * CheckMoveCameraRefreshViewByParam, paid through Pay, or loaded by InitTruck. Seen turns the
 * visible objects into one string, so that the three can be compared.
 */
using static Pelvane.Tests.Career;

namespace Pelvane.Tests;

/// <summary>Tests what steps do to parts and that each paid step ends, on a toy vehicle of empty objects without a hall.</summary>
public sealed class VehicleTests : IDisposable
{
    /// <summary>
    /// The number in a name is the part id, also after a prefix as in Glass_4_pane. The pane brings
    /// the wiper with it. Of the pipe's two shapes, the bent one takes the place of the straight
    /// one while part 3 is on the vehicle.
    /// </summary>
    const string Toy = """
        <Truck space="world" carBodyRoot="#body">
          <With type="ClipPlayer" clips="truckAsset/truck_1/drop truckAsset/truck_1/swing truckAsset/truck_1/enter" />
          <With type="TruckLiftController" />
          <With type="ShaderKeywordEventHandler" targetRenderers="#sign" keyword="DAY" />
          <With type="ShaderKeywordEventHandler2" targetRenderers="#sign" keyword="NIGHT" />
          <MeshRenderer name="sign" />
          <TruckLiftItem name="lift" maxPos="0 2 0">
            <Object name="body">
              <Object name="door"><Object name="1_old" /></Object>
              <Object name="2_plain" active="false" />
              <TruckPartViewData name="3_flying" active="false" installAniStartPos="0 4 0" />
              <Object name="Glass_4_pane" active="false"><With type="TruckStateChangerPart" allPreObj="#Glass_4_pane" targetObj="#wiper" /></Object>
              <Object name="wiper" active="false" />
              <Object name="5_pipe" active="false"><Object name="straight" /><Object name="bent_BelongTo_9_3" /></Object>
            </Object>
          </TruckLiftItem>
        </Truck>
        """;

    /// <summary>
    /// Step 2 offers part 2 or 3 and takes part 1 off. Steps 6 to 10 have nothing to do here: their
    /// parts are hidden or missing, their paint is unknown, or their type is. Each must still end.
    /// </summary>
    const string StepFile = """
        {"1": {"buildid": 1, "type": 3, "relateModel": ["1"]},
         "2": {"buildid": 2, "type": 1, "relateModel": ["2", "3"], "operate": ["1"]},
         "3": {"buildid": 3, "type": 9, "relateModel": ["1"], "operate": ["5"], "needDark": true, "camMoveType": 1},
         "4": {"buildid": 4, "type": 12, "operate": ["0"]},
         "5": {"buildid": 5, "type": 15, "choice": ["swing"]},
         "6": {"buildid": 6, "type": 3, "relateModel": ["2", "77"]},
         "7": {"buildid": 7, "type": 5, "relateModel": ["2"], "choice": ["red"]},
         "8": {"buildid": 8, "type": 14, "relateModel": ["2"], "choice": ["red"]},
         "9": {"buildid": 9, "type": 5, "relateModel": ["2"], "choice": ["a paint that is gone"]},
         "10": {"buildid": 10, "type": 99}}
        """;

    readonly Career career = new();
    readonly Truck truck;

    public VehicleTests()
    {
        Ship(
            AssetBundleRes.CommonAb,
            ("common/kit/UIRoot", AssetKind.Template, File.ReadAllText(SourceContent.PathOf("common/kit/UIRoot.xml")))
        );
        // Part 2 has part 4 as its child, so installing it shows the pane too. Only part 1 has a
        // clip to leave by.
        Ship(
            TruckFunc.GetTruckAssetBundleName(1),
            ("truckAsset/truck_1/prefab/truck", AssetKind.Template, Toy),
            ("truckAsset/truck_1/drop", AssetKind.Clip, """<Clip><Track object="1_old" property="y" keys="0=0 1=-3" /></Clip>"""),
            ("truckAsset/truck_1/swing", AssetKind.Clip, """<Clip><Track object="door" property="x" keys="0=0 1=7" /></Clip>"""),
            ("truckAsset/truck_1/enter", AssetKind.Clip, """<Clip length="2"><Event at="1" call="EnableKeyword2" /></Clip>"""),
            ("truckAsset/truck_1/config/step", AssetKind.Text, StepFile),
            ("truckAsset/truck_1/config/color", AssetKind.Text, """{"red": {"rgb": [255, 0, 0]}}"""),
            ("truckAsset/truck_1/config/part", AssetKind.Text, """{"1": {"uninstallAni": "drop"}, "2": {"childModel": ["4"]}}""")
        );
        UIRoot.Place();
        Begin(1);
        // Without this the vehicle would drive in when it is created, and the tests would start in
        // the middle of that.
        Commands.ClearTruckNeedEnterCommand(1);
        // This comes after the shipping and the career's beginning, because it loads the vehicle
        // and its stored steps.
        truck = TruckFunc.Instance.CreateTruck(1, new SceneObject("Entity").Transform, withInit: true)!;
    }

    public void Dispose() => career.Dispose();

    static void Ship(string bundle, params (string Path, AssetKind Kind, string Text)[] assets) =>
        Shipping.Ship(bundle, [.. assets.Select(static a => Shipping.Written(a.Path, a.Text, a.Kind))]);

    /// <summary>Describes the visible objects, with the position of those that are not at their parent's origin.</summary>
    string Seen =>
        string.Join(
            ' ',
            truck
                .Transform.FindDeep("lift")!
                .Object.GetAllInChildren<Transform>()
                .Where(static t => t.ChildCount == 0 || t.LocalPosition != default)
                .Select(static t => t.LocalPosition == default ? t.Name : $"{t.Name}@{t.LocalPosition.Length():0.#}")
        );

    /// <summary>Records a step and sends its event as the controller would, for steps that have no price in the table.</summary>
    static void Pay(int step, int option = 0, int value = 0)
    {
        // The record is stored before the event goes out, and a later InitTruck(1) rebuilds the
        // vehicle from it.
        Query.GetTruckUserData(1)!.truckPerStepDatasDic[step] = new()
        {
            truckId = 1,
            buildId = step,
            selectIndex = option,
            customValue = value,
        };
        CardGame.Send(new TruckStepCompleteEvent(1, step, option, value));
    }

    [Theory]
    [InlineData(1, 0, "")]
    [InlineData(2, 0, "2_plain Glass_4_pane wiper")]
    [InlineData(2, 1, "3_flying")]
    [InlineData(3, 0, "straight")]
    [InlineData(4, 0, "lift@1.5 1_old")]
    [InlineData(5, 0, "door@7 1_old")]
    [InlineData(6, 0, "1_old")] // parts without a clip to leave by, or that are not there
    [InlineData(7, 0, "1_old")] // nothing to paint
    [InlineData(8, 0, "1_old")]
    [InlineData(9, 0, "1_old")]
    [InlineData(10, 0, "1_old")]
    public void A_paid_step_ends_once_with_the_screen_free_and_looks_as_it_does_when_tried_or_loaded(int step, int option, string seen)
    {
        // The value 750 matters to the lift alone: 750 thousandths of its maximum of 2 are the 1.5
        // expected for step 4.
        truck.CheckMoveCameraRefreshViewByParam(step, option, customValue: 750);
        Assert.Equal(seen, Seen);
        // Nothing has been paid yet, so the restore must lead back to the bare vehicle.
        truck.RestoreTruckCurView();
        Assert.Equal("1_old", Seen);

        var ends = CardGame.Listen<TruckRefitAniEffectEndEvent>();
        Pay(step, option, 750);
        career.World.Run(8);
        // The comparison with a single event fails both for a step that never ends and for one
        // that ends twice.
        Assert.Equal([new(1, step, option)], ends);
        Assert.Equal((seen, 0), (Seen, UIRoot.Instance.GetCurBlockClickCount()));

        // Loading the stored step must give the same picture as playing it did.
        truck.InitTruck(1);
        Assert.Equal(seen, Seen);
    }

    [Fact]
    public void A_part_flies_in_while_nothing_can_be_touched_or_tried()
    {
        Pay(2, option: 1);
        career.World.Run(.8f);
        // Trying the other option in mid-flight must have no effect. The part started 4 units up
        // and is still 1 unit away from its place.
        CardGame.Send(new TruckChoicePreviewEvent(2, 0, 0, 0, false));
        Assert.Equal("3_flying@1", Seen);
        Assert.True(UIRoot.Instance.GetCurBlockClickCount() > 0);

        // Destroying the vehicle cuts the flight short, so the block on clicks must be lifted
        // without the step's regular end.
        truck.Object.Destroy();
        career.World.Frame(2);
        Assert.Equal(0, UIRoot.Instance.GetCurBlockClickCount());
    }

    [Fact]
    public void Choosing_an_early_step_anew_changes_the_later_parts_that_depend_on_it()
    {
        Pay(2, option: 0);
        Pay(3);
        career.World.Run(8);
        Assert.Equal("2_plain Glass_4_pane wiper straight", Seen);
        truck.CheckMoveCameraRefreshViewByParam(2, 1);
        // Step 3 was paid with the straight pipe. Trying option 1 of step 2 puts part 3 on, and
        // the later step must then show the bent one.
        Assert.Equal("3_flying bent_BelongTo_9_3", Seen);
    }

    [Fact]
    public void A_new_vehicle_drives_in_until_it_has_done_so_once()
    {
        Query.GetTruckUserData(1)!.needEnterTruck = true;
        var arrivals = CardGame.Listen<TruckEnterFinishEvent>();
        truck.InitTruck(1);
        // The clip takes 2 s. After one second the drive is under way and the vehicle must still
        // count as not having entered.
        career.World.Run(1);
        Assert.True(Query.NeedEnterTruck(1));
        career.World.Run(2);
        // The second build comes after the arrival, so it must neither drive in nor report another
        // one.
        truck.InitTruck(1);
        career.World.Run(3);
        Assert.Equal((1, false, 0), (arrivals.Count, Query.NeedEnterTruck(1), UIRoot.Instance.GetCurBlockClickCount()));
    }

    [Fact]
    public void A_clip_switches_the_shader_keyword_of_the_handler_that_it_calls()
    {
        var material = new Material("");
        truck.Transform.Find("sign")!.Object.Get<MeshRenderer>()!.Materials = [material];
        // The clip's event at 1 s calls EnableKeyword2. Both handlers point at the same sign, so a
        // lone NIGHT proves that the first one was not called.
        truck.OnlyTruckEnter(null);
        career.World.Run(2);
        Assert.Equal(("NIGHT", 1), (Assert.Single(material.Keywords), material.GetFloat("_DISSOLVE")));
    }

    [Fact]
    public void A_height_leads_to_the_pose_that_was_recorded_for_it()
    {
        var moved = truck.Transform.FindDeep("lift")!;
        moved.LocalPosition = new(0, 3, 0);
        // Recording replaces the template's maximum of 2 with the present height of 3. Heights are
        // then fractions of it: .5 leads to 1.5 and 1 to 3.
        truck.Lift!.RecordLiftItemMaxHeightValue();
        truck.Lift.SetLiftItemDefaultHeightValue();
        Assert.Equal(0, moved.LocalPosition.Y);
        truck.Lift.heightPreView = .5f;
        Assert.Equal(1.5f, moved.LocalPosition.Y);
        truck.Lift.SetTruckLiftHeight(1);
        Assert.Equal(3, moved.LocalPosition.Y);
    }

    [Fact]
    public void The_list_picture_is_taken_before_the_step_ends()
    {
        List<string> order = [];
        // Both listeners write to one list, because the order between the two events is what
        // counts.
        GameArchitecture.Interface.RegisterEvent<TruckSaveListRenderAvatarEvent>(_ => order.Add("picture"));
        GameArchitecture.Interface.RegisterEvent<TruckRefitAniEffectEndEvent>(_ => order.Add("end"));
        Pay(1);
        career.World.Run(8);
        Assert.Equal(["picture", "end"], order);
    }

    [Fact]
    public void A_vehicle_without_anything_to_stow_is_delivered_without_a_warning()
    {
        // The count is compared with the one before, so lines already in the log do not matter.
        int before = Log.Latest.Count(static line => line.Text.Contains("stow"));
        truck.PlayDeliverAni();
        Assert.Equal(before, Log.Latest.Count(static line => line.Text.Contains("stow")));
    }

    [Fact]
    public void Another_players_record_cannot_lift_the_body_off_its_wheels()
    {
        // The value is far beyond the 1000 that stands for full height, and the lift must stop at
        // its maximum of 2.
        truck.InitTruck(TruckDataController.GetTruckRefitInfo(["10400|2000000000"]));
        Assert.Equal("lift@2 1_old", Seen);
    }

    [Fact]
    public void Another_players_record_that_cannot_be_shown_gives_way_to_the_stored_progress()
    {
        Query.GetTruckUserData(1)!.truckPerStepDatasDic[2] = new() { buildId = 2, selectIndex = 1 };
        // The null step makes this record fail while it is being shown. The error is logged, and
        // the vehicle is built from the step stored above.
        truck.InitTruck(new TruckPerVehicleData { truckId = 1, truckPerStepDatasDic = { [1] = null! } });
        Assert.Equal("3_flying", Seen);
        Assert.Contains(Log.Latest, static line => line.Kind == LogKind.Error && line.Text.StartsWith("InitTruck Error"));
    }

    [Fact]
    public void The_camera_stays_on_new_paint_longer_than_on_a_step_without_any()
    {
        var ends = CardGame.Listen<TruckRefitAniEffectEndEvent>();
        int FramesOf(int step)
        {
            ends.Clear();
            Pay(step);
            int frames = 0;
            // The limit keeps a step that never ends from hanging the test. The difference checked
            // below then falls outside its range.
            for (; ends.Count == 0 && frames < 1000; frames++)
                career.World.Frame();
            return frames;
        }
        // Neither step has anything visible to change, so the roughly 30 extra frames come from
        // step 7 being a paint step.
        Assert.InRange(FramesOf(7) - FramesOf(10), 29, 32);
    }
}
