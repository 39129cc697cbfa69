/*
 * Looks at each vehicle through a camera set up from its list picture parameters and checks that
 * its lowest point meets the shelf, for every wheel option at both ends of the lift.
 */
using static Pelvane.Tests.HallGame;

namespace Pelvane.Tests;

public sealed class ShelfTests
{
    /// <summary>The vehicle list draws the shelf's upper edge at this share of a picture's height. A vehicle may stand a little behind it.</summary>
    const float Edge = .081f,
        Back = .105f;

    [Theory, InlineData(1), InlineData(2), InlineData(3), InlineData(4), InlineData(5), InlineData(6)]
    public void A_vehicle_stands_on_its_shelf_on_all_wheels_and_at_every_height(int truckId)
    {
        using var game = new HallGame(() => Own(truckId));
        game.RunUntilHallIsBack();
        var truck = Hall.CurTruck!;
        var view = TruckFunc.Instance.GetTexRenderCameraParam(truckId);
        var camera = new SceneObject("camera").Add<Camera>();
        // The stored position and rotation are relative to the vehicle, so both are carried over
        // into the world.
        camera.Transform.Position = truck.Transform.ToWorldPoint(view.cameraPos);
        camera.Transform.Rotation = truck.Transform.Rotation * Angles.ToRotation(view.cameraRotation);
        camera.FieldOfView = view.cameraSize;
        camera.Target = new(TruckPortrait.Width, TruckPortrait.Height);

        // The wheels are the one step that offers part "120"; Single throws if a vehicle has none
        // or several.
        var wheels = TruckFunc.Instance.GetTruckAllStepConfigData(truckId).Values.Single(static step => step.relateModel.Contains("120"));
        for (int option = 0; option < wheels.relateModel.Count; option++)
            foreach (float height in (float[])[0, 1])
            {
                truck.CheckMoveCameraRefreshViewByParam(wheels.buildid, option);
                truck.Lift?.SetTruckLiftHeight(height);
                Assert.InRange(LowestPoint(truck, camera), Edge, Back);
            }
    }
}
