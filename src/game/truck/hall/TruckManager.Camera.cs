using GameFramework.Runtime.Kits.UIKit;
using Zanth.Game;

namespace Zanth;

// Where the game takes the camera. Clicks are blocked while it travels.

partial class TruckManager
{
    /// <summary>Metres a second.</summary>
    const float DefaultMoveSpeed = 6;
    const float ShortestMove = .5f;

    static readonly CameraPose RaceView = new(new(-.87f, 2.4f, 4), 8, 2.97f, 150.26f, 70);

    CameraPose mDefaultView = new(new(0, 1.54f, 1.94f), 7.51f, 6.639f, 147.433f, 78);

    /// <summary>Of moves that overlap, the latest has the camera. The others only end in their time.</summary>
    int mLatestMove;

    /// <summary>Null while the player is elsewhere.</summary>
    public Camera? TruckCamera => Rig?.Camera;

    CameraRig? Rig => truckRoot.IsAlive() ? truckRoot.Rig : null;

    /// <summary>The player's hand on the camera learns the limits of the shown vehicle.</summary>
    public void InitCameraController()
    {
        if (Rig is { } rig)
            GetTruckMainPanelScript()?.InitCameraController(rig, mCurTruckId);
    }

    /// <summary>The view to come back to is now this vehicle's. No vehicle changes nothing.</summary>
    public void RefreshDefaultCameraArea(int truckId)
    {
        if (TruckFunc.Instance.HaveTargetTruck(truckId))
            mDefaultView = CameraPose.Of(TruckFunc.Instance.GetTruckCameraAreaData(truckId).Rest);
    }

    public TruckCameraData GetCurTruckSceneCameraParamData() => (Rig?.Pose ?? mDefaultView).ToData();

    public bool HasCameraLeft(TruckCameraData pose) => TruckDataQuery.CheckIsNeedResetCameraView(pose, GetCurTruckSceneCameraParamData());

    // ---- cuts ----

    public void InitCameraArea() => SetDefaultViewImmediately();

    public void SetDefaultViewImmediately() => SetDefaultViewImmediately(mCurTruckId);

    public void SetDefaultViewImmediately(int truckId)
    {
        RefreshDefaultCameraArea(truckId);
        Move(mDefaultView);
    }

    /// <summary>Where a vehicle that drives in is awaited.</summary>
    public void SetWaitTruckView(int truckId)
    {
        if (TruckFunc.Instance.GetTruckEnterWaitCameraDataByTruckId(truckId) is { } waiting)
            Move(CameraPose.Of(waiting));
    }

    public void SetRaceView() => Move(Engine.Screen.Size.X / Engine.Screen.Size.Y >= .7f ? RaceView with { FieldOfView = 65 } : RaceView);

    // ---- moves ----

    public void SetDefaultViewByDuration(float duration, Ease easeType, Action? callback = null) =>
        Move(mDefaultView, duration, easeType, callback);

    public void SetDefaultViewBySpeed(Ease easeType, Action? callback = null) =>
        Move(mDefaultView, TimeTo(mDefaultView), easeType, callback);

    /// <param name="duration">0 is a cut, and calls back at once.</param>
    /// <param name="fixDuration">Without it, a move takes as long as its way asks.</param>
    public void TruckCameraMove(TruckCameraData truckCameraData, float duration, bool fixDuration, Ease easeType, Action? callback = null)
    {
        var to = CameraPose.Of(truckCameraData);
        Move(to, fixDuration || duration <= 0 ? duration : TimeTo(to), easeType, callback);
    }

    float TimeTo(CameraPose to) => MathF.Max(ShortestMove, (Rig?.Pose ?? to).TravelDistanceTo(to) / DefaultMoveSpeed);

    void Move(CameraPose to)
    {
        TakeCamera();
        if (Rig is { } rig)
            rig.Pose = to;
    }

    void Move(CameraPose to, float duration, Ease ease, Action? arrived)
    {
        if (duration <= 0 || Rig is not { } rig)
        {
            Move(to);
            arrived?.Invoke();
            return;
        }
        int move = TakeCamera();
        var from = rig.Pose;
        var block = UIRoot.Instance.BlockClicks(rig.Camera);
        Values
            .Run(
                rig.Camera,
                static () => 0f,
                part =>
                {
                    if (move == mLatestMove)
                        rig.Pose = from.LerpTo(to, part);
                },
                1,
                duration
            )
            .Ease(ease)
            .OnComplete(() =>
            {
                block.Release();
                arrived?.Invoke();
            });
    }

    int TakeCamera()
    {
        GetTruckMainPanelScript()?.truckCameraController.StopFollowing();
        return ++mLatestMove;
    }
}
