using GameFramework.Runtime.Kits.UIKit;

namespace Zanth.Game;

/// <summary>
/// The player's hand on the hall's camera, on a surface behind all buttons: a drag goes round the vehicle, the wheel or two
/// fingers come nearer. The hand moves an aim, and the camera follows it softly.
/// </summary>
public sealed class TruckCameraController : Component, IPointerDown, IPointerUp, IBeginDrag, IDrag, IWheel, ICanSendEvent
{
    const float LowestPitch = 6,
        HighestPitch = 60,
        Side = 90;
    const float DegreesAPoint = .4f,
        MetresAPoint = .015f,
        MetresANotch = .45f,
        SlideADegree = .06f;

    /// <summary>The part of its way that the camera has still to go after one beat.</summary>
    const float TurnLag = .7f,
        DistanceLag = .6f,
        Beat = .02f;

    /// <summary>Metres and degrees that come to less than a point on the screen.</summary>
    const float Arrived = .003f,
        LeastTurn = .05f;

    /// <summary>At the side of the vehicle the camera slides along it before it turns on.</summary>
    [Runtime]
    public bool mNeedCameraDoCircleMove { get; set; } = true;

    readonly List<PointerEvent> fingers = [];
    CameraRig? rig;
    TruckCameraArea? area;

    /// <summary>Null since the game last moved the camera.</summary>
    CameraPose? aim;

    /// <summary>Degrees that the hand is ahead. Counted, so that the camera goes the hand's way round however fast that is.</summary>
    float turnLeft;
    bool isFollowing;
    float spread;

    public void Init(CameraRig cameraRig) => rig = cameraRig;

    public void RefreshCameraAreaData(int truckId) =>
        SetArea(TruckFunc.Instance.GetTruckCameraAreaData(truckId), TruckDataQuery.InstanceZanth.IsCurTruckNeedExpandViewArea(truckId));

    public void SetArea(TruckCameraArea limits, bool slides)
    {
        (area, mNeedCameraDoCircleMove) = (limits, slides);
        StopFollowing();
    }

    /// <summary>The camera stays where it is, for the game to move.</summary>
    public void StopFollowing() => (aim, turnLeft, isFollowing) = (null, 0, false);

    // ---- the hand ----

    public void OnPointerDown(PointerEvent e)
    {
        if (!fingers.Contains(e))
            fingers.Add(e);
        spread = Spread();
    }

    public void OnPointerUp(PointerEvent e)
    {
        fingers.Remove(e);
        spread = Spread();
    }

    protected override void OnDisable() => fingers.Clear();

    float Spread() => fingers.Skip(1).Sum(finger => Vector2.Distance(finger.Position, fingers[0].Position));

    public void OnBeginDrag(PointerEvent e) => this.SendEvent(new TruckBeginDragCameraEvent());

    public void OnDrag(PointerEvent e)
    {
        float before = spread;
        spread = Spread();
        // Each finger reports its own way; together they count once.
        Steer(e.Delta * DegreesAPoint / Math.Max(1, fingers.Count), (spread - before) * MetresAPoint);
    }

    public void OnWheel(PointerEvent e)
    {
        OnBeginDrag(e);
        Steer(Vector2.Zero, e.Wheel * MetresANotch);
    }

    // ---- the aim ----

    void Steer(Vector2 degrees, float nearer)
    {
        if (rig == null || area == null || IsBlocked)
            return;
        turnLeft += degrees.X;
        var to = aim ?? TakenOver(rig.Pose, area);
        to = to with { Pitch = Math.Clamp(to.Pitch - degrees.Y, LowestPitch, HighestPitch) };
        // From where the room lets the camera be, so that the first notch of the wheel shows.
        if (nearer != 0)
            to = to with { Distance = Math.Clamp(InRoom(to).Distance - nearer, area.Nearest, area.Farthest) };
        (aim, isFollowing) = (to, true);
    }

    /// <summary>The game may have left the camera close to a part. It keeps its direction, and draws back to see the whole.</summary>
    CameraPose TakenOver(CameraPose now, TruckCameraArea limits)
    {
        var pose = CameraPose.Of(limits.Rest) with { Pitch = now.Pitch, Yaw = now.Yaw };
        return mNeedCameraDoCircleMove && MathF.Abs(now.Yaw) < Side ? pose with { Target = pose.Target with { Z = limits.LowestZ } } : pose;
    }

    /// <summary>What a turn would take past the side view is spent on sliding, until the vehicle ends.</summary>
    CameraPose Turned(CameraPose pose, float degrees, TruckCameraArea limits)
    {
        if (MathF.Abs(degrees) > Side)
            return Turned(Turned(pose, degrees / 2, limits), degrees / 2, limits); // one side at a time
        float flank = pose.Yaw < 0 ? -1 : 1,
            before = pose.Yaw * flank - Side,
            after = before + degrees * flank;
        if (!mNeedCameraDoCircleMove || before * after > 0)
            return pose with { Yaw = Angles.Signed(pose.Yaw + degrees) };
        float wanted = pose.Target.Z + after * SlideADegree,
            z = Math.Clamp(wanted, limits.LowestZ, limits.HighestZ);
        return pose with { Target = pose.Target with { Z = z }, Yaw = Angles.Signed(flank * (Side + (wanted - z) / SlideADegree)) };
    }

    static CameraPose InRoom(CameraPose pose) =>
        pose with
        {
            Distance = MathF.Min(pose.Distance, TruckTurntable.MaxCameraDistance(pose.Target, pose.Pitch, pose.Yaw)),
        };

    static bool IsBlocked => UIRoot.Instance.GetCurBlockClickCount() > 0;

    // ---- the camera ----

    protected override void OnUpdate()
    {
        if (!isFollowing)
            return;
        if (IsBlocked || !rig!.Camera.IsAlive())
        {
            StopFollowing();
            return;
        }
        float beats = Engine.Clock.UnscaledStep / Beat,
            part = 1 - MathF.Pow(TurnLag, beats);
        float turn = MathF.Abs(turnLeft) < LeastTurn ? turnLeft : turnLeft * part;
        turnLeft -= turn;
        var before = aim!.Value;
        aim = Turned(before, turn, area!);

        var (now, to) = (rig.Pose, InRoom(aim.Value));
        now = now with { Yaw = to.Yaw, Target = now.Target + to.Target - before.Target };
        var next = now.LerpTo(to, part) with { Distance = float.Lerp(to.Distance, now.Distance, MathF.Pow(DistanceLag, beats)) };
        isFollowing = turnLeft != 0 || next.TravelDistanceTo(to) > Arrived;
        rig.Pose = isFollowing ? InRoom(next) : to;
    }
}
