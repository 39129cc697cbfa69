/*
 * Moves a transform by tweening a plain number from 0 to 1 and turning it into a position. The
 * shared Run has a getter that passes the current position to begin, and a setter that writes what
 * at returns. The local flag selects the space for both reading and writing, so points and control
 * points must be given in that same space.
 */
using System.Numerics;

namespace Pelvane;

/// <summary>Tweens that move a transform along a path.</summary>
public static class PathTweens
{
    /// <summary>Moves from the current position through the points in straight lines. Progress is measured by distance.</summary>
    public static Tween MoveAlong(this Transform t, IReadOnlyList<Vector3> points, float seconds, bool local = false)
    {
        var path = new List<Vector3>();
        return Run(
            t,
            local,
            seconds,
            start =>
            {
                // Clearing first keeps a repeated start from appending the route a second time.
                path.Clear();
                path.Add(start);
                path.AddRange(points);
            },
            progress =>
            {
                float length = 0,
                    at;
                for (int i = 1; i < path.Count; i++)
                    length += Vector3.Distance(path[i - 1], path[i]);
                // With parts of length 3 and 1, progress .875 gives 3.5: the first part uses up 3,
                // and .5 remains for the second, which is its middle.
                at = progress * length;
                for (int i = 1; i < path.Count; i++)
                {
                    float part = Vector3.Distance(path[i - 1], path[i]);
                    // The last part takes whatever distance is left, so an easing that overshoots
                    // runs on beyond the final point. A part without length returns its end
                    // instead of dividing by zero.
                    if (at <= part || i == path.Count - 1)
                        return part <= 0 ? path[i] : Vector3.Lerp(path[i - 1], path[i], at / part);
                    at -= part;
                }
                // Reached only when no points were given, so the transform stays at its start.
                return path[^1];
            }
        );
    }

    /// <summary>Moves from the current position to the end along a cubic Bézier curve.</summary>
    public static Tween MoveAlongBezier(
        this Transform t,
        Vector3 end,
        Vector3 control1,
        Vector3 control2,
        float seconds,
        bool local = false
    )
    {
        Vector3 from = default;
        return Run(
            t,
            local,
            seconds,
            start => from = start,
            progress =>
            {
                // Progress is the curve's parameter, not a distance, so the speed varies with the
                // spacing of the control points.
                float u = 1 - progress;
                return u * u * u * from
                    + 3 * u * u * progress * control1
                    + 3 * u * progress * progress * control2
                    + progress * progress * progress * end;
            }
        );
    }

    static Tween Run(Transform t, bool local, float seconds, Action<Vector3> begin, Func<float, Vector3> at) =>
        ValueTweens.Run(
            t,
            () =>
            {
                // The getter is used for this side effect; the number it returns is always the
                // start, 0.
                begin(local ? t.LocalPosition : t.Position);
                return 0f;
            },
            v =>
            {
                if (local)
                    t.LocalPosition = at(v);
                else
                    t.Position = at(v);
            },
            1,
            seconds
        );
}
