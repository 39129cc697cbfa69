/*
 * Defines benchmark scenes as delegates that first bring the play to the hall and then set up what
 * is to be measured. A delegate returns null when the scene runs by itself, or an action that
 * takes the frame number and drives the scene. Turn and Orbit supply that action for the turning
 * scenes. The dissolve and the drive use SkipTo to reach a certain refit step, then wait until the
 * effect has begun.
 */
using Zanth;
using Zanth.Common;
using Zanth.Game;
using UIKit = GameFramework.Runtime.Kits.UIKit.UIKit;

namespace Pelvane.Bench;

/// <summary>
/// These benchmark scenes show the vehicle in the hall and on the road. In the hall it is worn, since that shader costs most.
/// </summary>
static class TruckScenes
{
    const int Wash = 2;

    public static readonly BenchScene[] All =
    [
        new(
            "the hall at rest",
            static play =>
            {
                GameScenes.ToHall(play);
                return null;
            },
            Warm: 120,
            IsGame: true
        ),
        new(
            "the hall, settings open and close",
            static play =>
            {
                GameScenes.ToHall(play);
                // The panel opens at frames 0, 60, 120 and closes at 40, 100, 160, so it is open
                // for 40 frames and closed for 20.
                return static frame =>
                {
                    if (frame % 60 == 0)
                        UIKit.OpenPanel(UICfg.MainSettingPanel);
                    if (frame % 60 == 40)
                        UIKit.ClosePanel(UICfg.MainSettingPanel, pushStack: false, closeAction: true);
                };
            },
            Warm: 120,
            IsGame: true
        ),
        new(
            "the hall, list pictures are taken",
            static play =>
            {
                GameScenes.ToHall(play);
                return static frame =>
                {
                    if (frame % 20 == 0)
                        Engine.Tweens.Call(0, static () => TruckRenderTexCaptureManager.InstanceZanth.SaveTruckListRenderTexture());
                };
            },
            Warm: 120,
            IsGame: true
        ),
        new("the hall, turning", static play => Turn(play, isFine: false), IsGame: true),
        new("the hall in full detail, turning", static play => Turn(play, isFine: true), IsGame: true),
        new(
            "the hall, a dissolve",
            static play =>
            {
                GameScenes.ToHall(play);
                // SkipTo completes step 1 and loads the vehicle again, so that Wash is then
                // completed with a vehicle present to show it. The wait ends once the first
                // material of some part has the dissolve keyword.
                SkipTo(Wash);
                TruckDataController.InstanceZanth.CompleteCurTruckStepCommand(Wash);
                play.Until(static () =>
                    Hall.CurTruck!.Object.GetAllInChildren<MeshRenderer>().Any(static part => part.Materials[0].HasKeyword("_DISSOLVE_ON"))
                );
                return null;
            },
            Warm: 3,
            IsGame: true
        )
        {
            Lasts = 1.8,
        },
        new(
            "the drive into the dusk",
            static play =>
            {
                GameScenes.ToHall(play);
                // This completes the steps before the delivery but not the delivery itself. The
                // cast below throws unless the current procedure is ProcedureTruckEnter, and the
                // scene is ready once a RoadDrive exists.
                SkipTo(TruckFunc.Instance.GetTruckDeliverStepId(Hall.CurTruckId));
                ((ProcedureTruckEnter)ProcedureManager.Instance.CurrentState!).ToTruckOutside = true;
                play.Until(static () => Engine.Objects.FindAll<RoadDrive>().Any());
                return null;
            },
            IsGame: true
        )
        {
            Lasts = 17,
        },
    ];

    static TruckManager Hall => TruckManager.InstanceZanth;

    static Action<int> Turn(Play play, bool isFine)
    {
        // The hall must be reached first, because Orbit takes the camera's pivot and its angles as
        // they are at that moment.
        GameScenes.ToHall(play);
        if (isFine)
            Engine.Quality.IsQuickInMotion = false;
        return Orbit();
    }

    /// <summary>Returns an action that takes the camera round the vehicle once in 100 frames.</summary>
    public static Action<int> Orbit()
    {
        // The main camera needs a parent, which is what turns. Each angle is computed from the
        // resting one and not from the last frame, so no error adds up: frame 0 gives 3.6 degrees,
        // frame 24 gives 90 and frame 99 the full 360.
        var pivot = Camera.Main!.Transform.Parent!;
        var rest = pivot.LocalAngles;
        return frame => pivot.LocalAngles = rest with { Y = rest.Y + (frame + 1) * 3.6f };
    }

    /// <summary>Finishes all earlier steps while no vehicle is in the hall to animate them.</summary>
    static void SkipTo(int step)
    {
        GamePropController.instance.SetPropCountCommand(GamePropId.WrenchToken, 1000);
        Hall.CurTruck!.Object.DestroyNow();
        // The given step stays undone: SkipTo(2) completes only step 1, and SkipTo(1) none.
        for (int done = 1; done < step; done++)
            TruckDataController.InstanceZanth.CompleteCurTruckStepCommand(done);
        // Callers read Hall.CurTruck afterwards, so the destroyed vehicle must be replaced here.
        Hall.LoadOneVehicleByTruckId(Hall.CurTruckId);
    }
}
