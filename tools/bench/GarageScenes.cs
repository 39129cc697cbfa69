/*
 * Takes the player through the hall into the garage and measures it at rest, with a moving camera,
 * with dissolving walls and while tabs change in either direction. ToHall extends the hall set-up
 * of the card game's scenes, and ToGarage extends ToHall, so a builder picks its starting place by
 * calling one of them. Tab changes go out as events, while the camera scenes write to the pivot
 * that the garage manager holds.
 */
using Garage;
using Tovak.Common;
using Zanth;
using Zanth.Common.Event.TruckEvent;

namespace Pelvane.Bench;

/// <summary>These benchmark scenes show the garage. Without a server, it is furnished with the free decorations.</summary>
static class GarageScenes
{
    public static readonly BenchScene[] All =
    [
        new(
            "the garage at rest",
            static play =>
            {
                ToGarage(play);
                return null;
            },
            Warm: 120,
            IsGame: true
        ),
        SelectsTab("the garage, its tab is entered", ToHall, TruckHallMenuItemType.Garage),
        SelectsTab("the hall, back from the garage", ToGarage, TruckHallMenuItemType.WorkShop),
        new(
            "the garage, turning",
            static play =>
            {
                ToGarage(play);
                var pivot = Manager.garageCameraParentTrans;
                var rest = pivot.LocalAngles;
                // Swings 30 degrees to either side of the resting angle, once in about 126 frames.
                // Counting from frame + 1 makes the first measured frame move already.
                return frame => pivot.LocalAngles = rest with { Y = rest.Y + 30 * MathF.Sin((frame + 1) * .05f) };
            },
            IsGame: true
        ),
        new(
            "the garage, along its side wall",
            static play =>
            {
                ToGarage(play);
                var pivot = Manager.garageCameraParentTrans;
                var limits = pivot.Object.Get<GarageOrbitLimits>()!;
                pivot.LocalAngles = pivot.LocalAngles with { Y = 90 };
                // The sine's range of -1 to 1 is mapped to 0 to 1, so Z stays within the two
                // limits. The first frame lies at .525, just past the middle.
                return frame =>
                    pivot.LocalPosition = pivot.LocalPosition with
                    {
                        Z = float.Lerp(limits.rootMinZ, limits.rootMaxZ, .5f + .5f * MathF.Sin((frame + 1) * .05f)),
                    };
            },
            IsGame: true
        ),
        new(
            "the garage, the walls dissolve",
            static play =>
            {
                ToGarage(play);
                var walls = GarageFunc.Instance.GetDecorationData(GarageDef.WALL_ID * GarageDef.IdsOfPoint);
                // The animation starts in the builder, so each warm frame uses up some of it;
                // hence only three.
                Manager.StartRoutine(Manager.garageWallAnimation.PlayAnimation(Manager.GetGarageMaterialGroup(walls.materialGroup)!));
                return null;
            },
            Warm: 3,
            IsGame: true
        )
        {
            // 300 measured frames advance the clock by 7 ms each, and another count still covers
            // the same 2.1 s.
            Lasts = 2.1,
        },
    ];

    /// <param name="enter">Goes where the player is before.</param>
    static BenchScene SelectsTab(string name, Action<Play> enter, TruckHallMenuItemType tab) =>
        new(
            name,
            play =>
            {
                enter(play);
                return frame =>
                {
                    // The meter invokes this action before it starts its clock. Handing the
                    // selection to the tweens leaves the work to the engine's frame, which is
                    // timed.
                    if (frame == 0)
                        Engine.Tweens.Call(0, () => SelectTab(tab));
                };
            },
            Warm: 120,
            IsGame: true
        );

    /// <summary>
    /// Looked up at each use, because the scene list is built before an engine runs.
    /// </summary>
    static GarageManager Manager => GarageManager.InstanceZanth!;

    static void SelectTab(TruckHallMenuItemType tab) => GameArchitecture.Interface.SendEvent(new TruckMenuRefreshEvent(tab));

    /// <summary>From the garage's unlock level on, the hall compiles its shaders while it loads. The bench's player is below that level.</summary>
    static void ToHall(Play play)
    {
        GameScenes.ToHall(play);
        // Most players have finished a vehicle when they furnish their garage, and it stands there.
        GameArchitecture.Interface.GetModel<TruckModel>().TruckCompleteList.Add(1);
        Manager.PrepareRoom();
    }

    /// <summary>
    /// The 60 frames let the tab change play out before a scene reads the pivot's resting place.
    /// </summary>
    static void ToGarage(Play play)
    {
        ToHall(play);
        SelectTab(TruckHallMenuItemType.Garage);
        play.Frames(60);
    }
}
