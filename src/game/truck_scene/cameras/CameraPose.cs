namespace Zanth.Game;

/// <summary>A pose of the hall's orbit camera, in metres and degrees. A yaw of 0 looks at the vehicle from behind.</summary>
/// <param name="WideZoom">See <see cref="Camera.WideZoom"/>.</param>
/// <param name="WideRise">See <see cref="Camera.WideRise"/>.</param>
/// <param name="UprightRise">See <see cref="Camera.UprightRise"/>.</param>
/// <param name="UprightZoom">See <see cref="Camera.UprightZoom"/>.</param>
public readonly record struct CameraPose(
    Vector3 Target,
    float Distance,
    float Pitch,
    float Yaw,
    float FieldOfView,
    float WideZoom = 1,
    float WideRise = 0,
    float UprightRise = 0,
    float UprightZoom = 1
)
{
    /// <summary>The metres of travel that one degree of rotation, one degree of field of view and half the picture's height count as.</summary>
    const float TurnToDistanceFactor = .02f,
        FovToDistanceFactor = .25f,
        RiseToDistanceFactor = 5;

    /// <summary>The poses in configs fill the width of an upright window. In a wide one, this lets a vehicle fill the height.</summary>
    const float VehicleZoom = 1.5f;

    /// <summary>
    /// The steps' poses leave the lower quarter of an upright window to the options, which need less of a wide one. At rest, the vehicle
    /// stands above the hall's buttons there.
    /// </summary>
    const float StepRise = -.06f,
        RestRise = .17f;

    /// <summary>
    /// The edges of what is free between a wide window's title and its options, and below the icons of other steps where there are any. The
    /// middle of the window is 0 and its upper edge is 1. Title and icons have the same edges in an upright window of 9:16.
    /// </summary>
    const float TitleEdge = .82f,
        IconsEdge = .65f;

    /// <summary>How far parts may reach to either side. The window's edges are -1 and 1.</summary>
    const float SideEdge = .96f;

    /// <summary>Where a wide window's tray ends that has one row of options.</summary>
    public const float OptionsEdge = -.68f;

    /// <summary>Returns where the title or the icons end in the present window, however high it is.</summary>
    public static float UpperEdge(bool hasIcons) =>
        1 - (1 - (hasIcons ? IconsEdge : TitleEdge)) * Screen.Reference.Y / Engine.Screen.Height;

    /// <summary>Returns where a tray of some points ends in the present window.</summary>
    public static float EdgeAbove(float tray) => tray / Engine.Screen.Height * 2 - 1;

    public Quaternion Rotation() => Angles.ToRotation(new(Pitch, Yaw, 0));

    /// <summary>Converts a pose from a config, where the distance may have either sign.</summary>
    public static CameraPose Of(TruckCameraData data) =>
        new(
            new(0, data.cameraTargetY, data.cameraTargetZ),
            MathF.Abs(data.mainCameraZ),
            data.cameraTargetRotationX,
            data.cameraTargetRotationY,
            data.cameraTargetFov,
            VehicleZoom,
            StepRise
        );

    public static CameraPose RestOf(TruckCameraArea area) => Of(area.Rest) with { WideRise = RestRise };

    public TruckCameraData ToData() => new(Target.Y, Target.Z, -Distance, Pitch, Angles.Wrap(Yaw), FieldOfView);

    /// <summary>
    /// Returns a pose from the same side that is nearer and a little lower, with the given place at half its height. Poses of steps leave the
    /// lower part of the picture to a panel.
    /// </summary>
    /// <param name="share">How much of the distance is left.</param>
    public CameraPose CloserTo(Vector3 place, float share)
    {
        const float lower = .88f,
            aside = .35f;
        float distance = Distance * share,
            eyeHeight = Target.Y + Distance * MathF.Sin(float.DegreesToRadians(Pitch));
        return this with
        {
            Target = Vector3.Lerp(Target, place, aside) with { Y = place.Y },
            Distance = distance,
            Pitch = float.RadiansToDegrees(MathF.Asin(Math.Clamp((eyeHeight * lower - place.Y) / distance, -1, 1))),
        };
    }

    /// <summary>Returns a pose with the door and the place of the vehicle in the middle, as far away as before.</summary>
    public CameraPose TowardsDoor()
    {
        var ahead = Vector3.Transform(Vector3.UnitZ, Angles.ToRotation(new(0, TruckTurntable.DoorYaw, 0)));
        return this with { Target = (ahead * Vector3.Dot(Target, ahead)) with { Y = Target.Y }, Yaw = TruckTurntable.DoorYaw };
    }

    /// <summary>Returns a pose from the same point that looks higher by some degrees.</summary>
    public CameraPose LookingUp(float degrees)
    {
        var higher = this with { Pitch = Pitch - degrees };
        return higher with { Target = Target + Ahead(higher) - Ahead(this) };

        static Vector3 Ahead(in CameraPose pose) => Vector3.Transform(new(0, 0, pose.Distance), pose.Rotation());
    }

    /// <summary>
    /// Returns the pose with the picture moved, and where there is no room for that made smaller, so that parts stand free between a panel's
    /// title and its tray in the present window. The ground that the usual picture of a step shows stays in sight.
    /// </summary>
    /// <param name="parts">The corners of what must be seen.</param>
    /// <param name="feet">The corners of what stands on the ground.</param>
    /// <param name="lower">Where the tray ends, as <see cref="EdgeAbove"/> returns it.</param>
    public CameraPose Between(float lower, float upper, Camera camera, IReadOnlyList<Vector3> parts, IReadOnlyList<Vector3> feet)
    {
        if (parts.Count == 0)
            return this;
        var pose = this;
        var seen = parts.Select(PlaceOf).ToList();
        // The steps' poses leave room for one row of options in a wide window, and for all in an upright one.
        var (usual, usualEdge) = Engine.Screen.IsWide ? (WideRise, OptionsEdge) : (UprightRise, lower);
        float top = seen.Max(static place => place.Y),
            bottom = seen.Min(static place => place.Y),
            side = seen.Max(static place => MathF.Abs(place.X)),
            ground = feet.Select(PlaceOf).Select(static place => place.Y).DefaultIfEmpty(bottom).Min(),
            lowest = lower + MathF.Min(0, ground + usual - usualEdge);
        float scale = MathF.Min(
            MathF.Min(1, SideEdge / side),
            MathF.Min((upper - lower) / (top - bottom), (upper - lowest) / (top - MathF.Min(top, ground)))
        );
        float middle = usual + (lower - usualEdge) / 2,
            highest = upper - top * scale,
            rise = MathF.Min(highest, MathF.Max(middle, MathF.Max(lower - bottom * scale, lowest - ground * scale)));
        return this with { WideZoom = WideZoom * scale, UprightZoom = UprightZoom * scale, WideRise = rise, UprightRise = rise };

        Vector2 PlaceOf(Vector3 point) => pose.PlaceIn(camera, point);
    }

    /// <summary>Returns where the present window shows a point while the picture isn't moved. The window's edges are -1 and 1.</summary>
    Vector2 PlaceIn(Camera camera, Vector3 point)
    {
        const float near = .1f;
        var seen = Vector3.Transform(point - Target, Quaternion.Inverse(Rotation()));
        float half = camera.HalfHeightWith(FieldOfView, WideZoom, UprightZoom) * MathF.Max(near, seen.Z + Distance);
        return new Vector2(seen.X / camera.Aspect, seen.Y) / half;
    }

    /// <summary>
    /// Returns the pose with the usual picture of a step, after <see cref="Between"/> or a <see cref="VehicleFrame"/> has changed it for
    /// the options.
    /// </summary>
    public CameraPose WithoutTitle() => this with { WideZoom = VehicleZoom, WideRise = StepRise, UprightRise = 0, UprightZoom = 1 };

    /// <summary>Interpolates to another pose. The yaw takes the shorter way round and the horizon stays level.</summary>
    public CameraPose LerpTo(CameraPose to, float part) =>
        new(
            Vector3.Lerp(Target, to.Target, part),
            float.Lerp(Distance, to.Distance, part),
            float.Lerp(Pitch, to.Pitch, part),
            Yaw + Angles.Signed(to.Yaw - Yaw) * part,
            float.Lerp(FieldOfView, to.FieldOfView, part),
            float.Lerp(WideZoom, to.WideZoom, part),
            float.Lerp(WideRise, to.WideRise, part),
            float.Lerp(UprightRise, to.UprightRise, part),
            float.Lerp(UprightZoom, to.UprightZoom, part)
        );

    /// <summary>Returns the largest single difference to another pose, with angles converted to metres.</summary>
    public float TravelDistanceTo(CameraPose to) =>
        MathF.Max(
            MathF.Max(Vector3.Distance(Target, to.Target), MathF.Abs(Distance - to.Distance)),
            MathF.Max(
                Angles.Between(Rotation(), to.Rotation()) * TurnToDistanceFactor,
                MathF.Max(
                    MathF.Abs(FieldOfView - to.FieldOfView) * FovToDistanceFactor,
                    MathF.Max(MathF.Abs(WideRise - to.WideRise), MathF.Abs(UprightRise - to.UprightRise)) * RiseToDistanceFactor
                )
            )
        );
}
