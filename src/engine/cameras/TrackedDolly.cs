using System.Numerics;

namespace Pelvane;

public enum PathUnits
{
    /// <summary>The position counts waypoints: 1.5 is half-way between the second and the third.</summary>
    PathUnits,

    /// <summary>The position runs from 0 at the first waypoint to 1 at the last.</summary>
    Normalized,
}

/// <summary>A smooth path through waypoints in the object's local space, so that moving or scaling the object moves the path.</summary>
public sealed class DollyPath : Component
{
    public Vector3[] Waypoints = [];

    public float MaxPosition => Math.Max(0, Waypoints.Length - 1);

    /// <summary>Evaluates a Catmull-Rom spline.</summary>
    /// <param name="position">The place on the path, in <see cref="PathUnits.PathUnits"/>.</param>
    public Vector3 WorldPointAt(float position)
    {
        position = Math.Clamp(position, 0, MaxPosition);
        int index = (int)position;
        float t = position - index;
        Vector3 from = Waypoint(index),
            to = Waypoint(index + 1),
            leaving = (to - Waypoint(index - 1)) / 2,
            arriving = (Waypoint(index + 2) - from) / 2;
        var point = from + t * (leaving + t * (3 * (to - from) - 2 * leaving - arriving + t * (2 * (from - to) + leaving + arriving)));
        return Transform.ToWorldPoint(point);
    }

    Vector3 Waypoint(int index) => Waypoints[Math.Clamp(index, 0, Waypoints.Length - 1)];
}

/// <summary>Keeps the <see cref="VirtualCamera"/> on its object on a path.</summary>
public sealed class TrackedDolly : Component
{
    public DollyPath Path = null!;

    float? reached;

    public PathUnits Units { get; set; }
    public float Position { get; set; }

    /// <summary>The camera follows a change of <see cref="Position"/> with this time constant, in seconds.</summary>
    public float Damping { get; set; }

    internal Vector3 Advance(float seconds)
    {
        float wanted = Units == PathUnits.Normalized ? Position * Path.MaxPosition : Position;
        reached = Damp.Towards(reached, wanted, Damping, seconds);
        return Path.WorldPointAt(reached.Value);
    }
}

static class Damp
{
    /// <summary>Approaches a value exponentially, at the same pace for every frame rate. Without a current value it starts there.</summary>
    public static float Towards(float? current, float wanted, float timeConstant, float seconds) =>
        current == null || timeConstant <= 0 ? wanted : float.Lerp(wanted, current.Value, MathF.Exp(-seconds / timeConstant));
}
