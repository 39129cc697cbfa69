using System.Numerics;

namespace Pelvane;

/// <summary>
/// Pans and zooms the <see cref="VirtualCamera"/> on its object so that a group stands side by side in the picture. When the group does
/// not fit into the widest view, its first member stays in the picture.
/// </summary>
public sealed class GroupComposer : Component
{
    public List<Transform> Members = [];

    float? pan,
        fieldOfView;
    float lastAspect;

    /// <summary>Each member needs this many metres to both sides.</summary>
    public float Radius { get; set; } = 1;
    public float MinimumFieldOfView { get; set; } = 40;
    public float MaximumFieldOfView { get; set; } = 70;

    /// <summary>The camera follows the group with this time constant, in seconds.</summary>
    public float Damping { get; set; }

    internal CameraShot Compose(CameraShot shot, float aspect, float seconds)
    {
        if (Members.Count == 0 || !Members[0].IsAlive())
            return shot;
        if (aspect != lastAspect)
        {
            // A window of another shape shows the group at once, also while the clock stands.
            pan = fieldOfView = null;
            lastAspect = aspect;
        }
        var first = SpanOf(Members[0], shot);
        var (left, right) = first;
        float widest = 2 * HalfWidth(MaximumFieldOfView, aspect);
        foreach (var member in Members)
        {
            if (!member.IsAlive())
                continue;
            var span = SpanOf(member, shot);
            // A member that cannot be shown together with the first is given up, so that the first returns to the middle.
            float middleOfMember = (span.Left + span.Right) / 2;
            bool isBehindCamera = span.Left < -MathF.PI / 2 || span.Right > MathF.PI / 2;
            if (isBehindCamera || middleOfMember < first.Right - widest || middleOfMember > first.Left + widest)
                continue;
            left = MathF.Min(left, span.Left);
            right = MathF.Max(right, span.Right);
        }

        float needed = float.RadiansToDegrees(2 * MathF.Atan(MathF.Tan((right - left) / 2) / aspect));
        fieldOfView = Damp.Towards(fieldOfView, Math.Clamp(needed, MinimumFieldOfView, MaximumFieldOfView), Damping, seconds);
        float halfWidth = HalfWidth(fieldOfView.Value, aspect);
        float middle = MathF.Max(MathF.Min((left + right) / 2, first.Left + halfWidth), first.Right - halfWidth);
        pan = Damp.Towards(pan, middle, Damping, seconds);
        return new(shot.Position, Quaternion.CreateFromAxisAngle(Vector3.UnitY, pan.Value) * shot.Rotation, fieldOfView.Value);
    }

    /// <summary>Returns half of the horizontal field of view, in radians.</summary>
    static float HalfWidth(float fieldOfView, float aspect) => MathF.Atan(MathF.Tan(float.DegreesToRadians(fieldOfView) / 2) * aspect);

    /// <summary>Returns the bearings of a member's two sides, in radians to the right of the camera's direction.</summary>
    (float Left, float Right) SpanOf(Transform member, in CameraShot shot)
    {
        var seen = Vector3.Transform(member.Position - shot.Position, Quaternion.Inverse(shot.Rotation));
        return (MathF.Atan2(seen.X - Radius, seen.Z), MathF.Atan2(seen.X + Radius, seen.Z));
    }
}
