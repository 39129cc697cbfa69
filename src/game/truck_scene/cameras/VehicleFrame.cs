namespace Zanth.Game;

/// <summary>
/// The part of the window that a panel leaves free. It keeps a vehicle whole and in its middle from whatever side the player looks.
/// </summary>
/// <param name="corners">The corners of the vehicle's parts.</param>
/// <param name="lower">The free part's lower edge. The lower edge of the window is -1 and its upper edge is 1.</param>
/// <param name="upper">The free part's upper edge.</param>
public sealed class VehicleFrame(Camera camera, Vector3[] corners, float lower, float upper)
{
    /// <summary>The share of the free width and height that the vehicle may fill.</summary>
    const float Filled = .94f;

    /// <summary>The number of steps after which <see cref="Outline"/> is exact enough for the eye.</summary>
    const int Steps = 12;

    readonly Bounds vehicle = corners.Aggregate(Bounds.Empty, static (all, corner) => all.With(corner));
    readonly Vector3[] seen = new Vector3[corners.Length];

    /// <summary>
    /// Returns limits with the way that the camera may slide along the vehicle, to either side of its middle. It needs none as long as it
    /// shows the whole vehicle; the nearer it comes, the more of both ends lies outside the picture.
    /// </summary>
    public TruckCameraArea LimitsAt(float distance, TruckCameraArea limits)
    {
        float hidden = MathF.Max(0, 1 - distance / limits.RestDistance) * vehicle.Size.Z / 2;
        return limits with { LowestZ = -hidden, HighestZ = hidden };
    }

    /// <summary>
    /// Returns the pose that shows the vehicle from the side of another. At the rest distance the vehicle is whole, and other distances make
    /// it larger or smaller than that. Where the camera can't pull back far enough, a wider lens makes up for it.
    /// </summary>
    /// <param name="aim">A pose with the way that the camera has slid as the target's z.</param>
    public CameraPose Show(in CameraPose aim, TruckCameraArea limits)
    {
        var (pitch, yaw) = (aim.Pitch, aim.Yaw);
        var rotation = aim.Rotation();
        for (int i = 0; i < corners.Length; i++)
            seen[i] = Vector3.Transform(corners[i] - vehicle.Centre, Quaternion.Inverse(rotation));

        var free =
            new Vector2(camera.Aspect, (upper - lower) / 2)
            * camera.HalfHeightWith(aim.FieldOfView, aim.WideZoom, aim.UprightZoom)
            * Filled;
        var (target, filled) = (vehicle.Centre, Vector2.Zero);
        float distance = limits.RestDistance,
            lens = 1;
        for (int step = 0; step < Steps; step++)
        {
            (var middle, filled) = Outline(filled, distance);
            target = vehicle.Centre + Vector3.Transform(new(middle, 0), rotation);
            float whole = MathF.Max(limits.RestDistance, distance * MathF.Max(filled.X / free.X, filled.Y / free.Y));
            distance = MathF.Min(whole, Farthest(target));
            lens = whole / distance;
        }

        target.Z += aim.Target.Z;
        float wanted = distance * aim.Distance / limits.RestDistance,
            possible = MathF.Min(MathF.Max(wanted, limits.Nearest), Farthest(target)),
            slope = MathF.Tan(float.DegreesToRadians(aim.FieldOfView / 2)) * lens * wanted / possible,
            rise = (lower + upper) / 2;
        return aim with
        {
            Target = target,
            Distance = possible,
            FieldOfView = 2 * float.RadiansToDegrees(MathF.Atan(slope)),
            WideRise = rise,
            UprightRise = rise,
        };

        float Farthest(Vector3 from) => MathF.Min(limits.Farthest, TruckTurntable.MaxCameraDistance(from, pitch, yaw));
    }

    /// <summary>
    /// Returns the middle of the vehicle's outline in the picture, and half its size at a distance of 1. Since near parts look larger, the
    /// result depends on itself, and becomes exact when the method is called with it again.
    /// </summary>
    (Vector2 Middle, Vector2 Half) Outline(Vector2 half, float distance)
    {
        Vector2 least = new(float.PositiveInfinity),
            most = new(float.NegativeInfinity);
        foreach (var corner in seen)
        {
            Vector2 place = new(corner.X, corner.Y),
                nearer = half * corner.Z;
            least = Vector2.Min(least, place + nearer);
            most = Vector2.Max(most, place - nearer);
        }
        return ((least + most) / 2, (most - least) / (2 * distance));
    }
}
