/*
 * Builds tweens for the position, rotation, scale and layout of transforms. Most methods pass a
 * getter and a setter for one property to a private Run overload, which forwards them to
 * ValueTweens.Run. TurnBy, JumpTo and the punches tween a plain number instead: their getter
 * stores the starting state in a captured variable and returns 0, and their setter computes the
 * new state from that variable. They therefore depend on the getter running before the first
 * write.
 */
using System.Numerics;

namespace Pelvane;

public enum RotationMode
{
    /// <summary>The rotation takes the shortest arc to the target.</summary>
    Shortest,

    /// <summary>Each Euler angle is interpolated as a number, so 0 to 360 is a full turn.</summary>
    Long,
}

/// <summary>Position, rotation and scale tweens for transforms.</summary>
public static class TransformTweens
{
    public static ValueTween<Vector3> MoveTo(this Transform t, Vector3 end, float seconds) =>
        Run(t, () => t.Position, v => t.Position = v, end, seconds);

    public static ValueTween<Vector3> LocalMoveTo(this Transform t, Vector3 end, float seconds) =>
        Run(t, () => t.LocalPosition, v => t.LocalPosition = v, end, seconds);

    /// <summary>
    /// The setter reads the position anew at each step and replaces only X, so a tween of Z can run
    /// on the same transform at the same time. A MoveTo beside it would write X as well.
    /// </summary>
    public static ValueTween<float> MoveXTo(this Transform t, float end, float seconds) =>
        Run(t, () => t.Position.X, v => t.Position = t.Position with { X = v }, end, seconds);

    public static ValueTween<float> MoveZTo(this Transform t, float end, float seconds) =>
        Run(t, () => t.Position.Z, v => t.Position = t.Position with { Z = v }, end, seconds);

    public static ValueTween<float> LocalMoveXTo(this Transform t, float end, float seconds) =>
        Run(t, () => t.LocalPosition.X, v => t.LocalPosition = t.LocalPosition with { X = v }, end, seconds);

    public static ValueTween<float> LocalMoveYTo(this Transform t, float end, float seconds) =>
        Run(t, () => t.LocalPosition.Y, v => t.LocalPosition = t.LocalPosition with { Y = v }, end, seconds);

    public static ValueTween<Vector3> ScaleTo(this Transform t, Vector3 end, float seconds) =>
        Run(t, () => t.LocalScale, v => t.LocalScale = v, end, seconds);

    /// <summary>
    /// Gives all three axes the same end value.
    /// </summary>
    public static ValueTween<Vector3> ScaleTo(this Transform t, float end, float seconds) => t.ScaleTo(new Vector3(end), seconds);

    public static ValueTween<float> ScaleXTo(this Transform t, float end, float seconds) =>
        Run(t, () => t.LocalScale.X, v => t.LocalScale = t.LocalScale with { X = v }, end, seconds);

    /// <summary>
    /// Shortest turns the angles into a quaternion at once, so a target of 360 is the same as 0 and
    /// adds no turn. Long keeps the angles as numbers and passes through everything between them.
    /// The two modes tween different value types, hence the plain Tween as return type.
    /// </summary>
    public static Tween RotateTo(this Transform t, Vector3 angles, float seconds, RotationMode mode = RotationMode.Shortest) =>
        mode == RotationMode.Long
            ? Run(t, () => t.WorldAngles, v => t.WorldAngles = v, angles, seconds)
            : Run(t, () => t.Rotation, v => t.Rotation = v, Angles.ToRotation(angles), seconds);

    /// <summary>
    /// Works like RotateTo, but reads and writes the angles or rotation relative to the parent.
    /// </summary>
    public static Tween LocalRotateTo(this Transform t, Vector3 angles, float seconds, RotationMode mode = RotationMode.Shortest) =>
        mode == RotationMode.Long
            ? Run(t, () => t.LocalAngles, v => t.LocalAngles = v, angles, seconds)
            : Run(t, () => t.LocalRotation, v => t.LocalRotation = v, Angles.ToRotation(angles), seconds);

    public static ValueTween<Quaternion> RotateTo(this Transform t, Quaternion end, float seconds) =>
        Run(t, () => t.Rotation, v => t.Rotation = v, end, seconds);

    /// <summary>Rotates by an angle about the world's z axis.</summary>
    public static Tween TurnBy(this Transform t, float degrees, float seconds)
    {
        // Each step turns this stored rotation by the whole angle so far, so rounding does not
        // build up, and 720 degrees makes two full turns, which a quaternion as end value could
        // not express. The turn stands on the left of the product, which makes it act about the
        // world's axis and not the object's own.
        Quaternion from = default;
        return ValueTweens.Run(
            t,
            () =>
            {
                from = t.Rotation;
                return 0f;
            },
            v => t.Rotation = Angles.About(Vector3.UnitZ, v) * from,
            degrees,
            seconds
        );
    }

    public static ValueTween<Vector2> AtTo(this RectTransform t, Vector2 end, float seconds) =>
        Run(t, () => t.At, v => t.At = v, end, seconds);

    public static ValueTween<float> AtXTo(this RectTransform t, float end, float seconds) =>
        Run(t, () => t.At.X, v => t.At = t.At with { X = v }, end, seconds);

    public static ValueTween<float> AtYTo(this RectTransform t, float end, float seconds) =>
        Run(t, () => t.At.Y, v => t.At = t.At with { Y = v }, end, seconds);

    public static ValueTween<Vector2> SizeTo(this RectTransform t, Vector2 end, float seconds) =>
        Run(t, () => t.SizeDelta, v => t.SizeDelta = v, end, seconds);

    /// <summary>Moves to a position in a number of parabolic jumps, each <paramref name="power"/> high.</summary>
    public static Tween JumpTo(this Transform t, Vector3 end, float power, int jumps, float seconds)
    {
        // The start of the straight line on which the jumps are added. The tween is set to linear
        // easing so that each jump takes equally long.
        Vector3 from = default;
        return ValueTweens
            .Run(
                t,
                () =>
                {
                    from = t.Position;
                    return 0f;
                },
                v =>
                {
                    // The fraction of the current jump, since the product is taken before the
                    // remainder. With 2 jumps, v = .75 gives 1.5 and so .5, the top of the second
                    // jump. At v = 1 it is 0, so the transform lands exactly on the end.
                    float hop = v * jumps % 1;
                    // 4 * hop * (1 - hop) is 0 at both ends of a jump and 1 in its middle, so
                    // power is the height above the line, along the world's y axis.
                    t.Position = Vector3.Lerp(from, end, v) + Vector3.UnitY * power * 4 * hop * (1 - hop);
                },
                1,
                seconds
            )
            .Ease(Ease.Linear);
    }

    /// <summary>Adds an amount to the scale and returns to the original scale, once.</summary>
    public static Tween PunchScale(this Transform t, Vector3 by, float seconds)
    {
        // Each step adds to this stored scale and not to the current one. Punch is 0 at v = 1, so
        // the last step restores it. Another scale tween running meanwhile would be overwritten.
        Vector3 from = default;
        return ValueTweens
            .Run(
                t,
                () =>
                {
                    from = t.LocalScale;
                    return 0f;
                },
                v => t.LocalScale = from + by * Punch(v),
                1,
                seconds
            )
            .Ease(Ease.Linear);
    }

    public static Tween PunchRotation(this Transform t, Vector3 by, float seconds)
    {
        // The stored local rotation, to which the tween returns. The angles are scaled before they
        // are converted, and the result stands on the right of the product, so the punch turns
        // about the object's own axes.
        Quaternion from = default;
        return ValueTweens
            .Run(
                t,
                () =>
                {
                    from = t.LocalRotation;
                    return 0f;
                },
                v => t.LocalRotation = from * Angles.ToRotation(by * Punch(v)),
                1,
                seconds
            )
            .Ease(Ease.Linear);
    }

    /// <summary>
    /// Rises from 0 to 1 in the first 40% of the time and falls back to 0 in the rest. At t = .2 it
    /// is OutQuad of .5, which is .75; at t = .7 it is 1 - InOutQuad of .5, which is .5. Both
    /// branches give 1 at .4, so there is no jump.
    /// </summary>
    static float Punch(float t) => t < .4f ? Ease.OutQuad.At(t / .4f) : 1 - Ease.InOutQuad.At((t - .4f) / .6f);

    /// <summary>
    /// The type of the end value selects among these overloads.
    /// </summary>
    static ValueTween<float> Run(Transform t, Func<float> read, Action<float> write, float end, float seconds) =>
        ValueTweens.Run(t, read, write, end, seconds);

    static ValueTween<Vector2> Run(Transform t, Func<Vector2> read, Action<Vector2> write, Vector2 end, float seconds) =>
        ValueTweens.Run(t, read, write, end, seconds);

    static ValueTween<Vector3> Run(Transform t, Func<Vector3> read, Action<Vector3> write, Vector3 end, float seconds) =>
        ValueTweens.Run(t, read, write, end, seconds);

    /// <summary>
    /// Slerp is passed explicitly because a rotation has to follow the arc between two
    /// orientations; blending its components as plain numbers would not turn at an even speed.
    /// </summary>
    static ValueTween<Quaternion> Run(Transform t, Func<Quaternion> read, Action<Quaternion> write, Quaternion end, float seconds) =>
        ValueTweens.Run(t, read, write, end, seconds, Quaternion.Slerp);
}
