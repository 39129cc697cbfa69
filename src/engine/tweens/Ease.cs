/*
 * Maps a time from 0 to 1 to a progress value through one switch in At. An Ease is a small value
 * that holds a kind and, where the kind needs it, an overshoot amount or a curve. The public
 * static fields are the ready-made easings, and Parse looks them up by field name through
 * reflection, so renaming a field changes the names that Parse accepts.
 */
using System.Reflection;

namespace Pelvane;

/// <summary>An easing function, which maps a tween's time to its progress.</summary>
public readonly struct Ease
{
    /// <summary>
    /// OutQuad must stay first: default(Ease) has kind zero, and the default branch of At computes
    /// that easing.
    /// </summary>
    enum Kind
    {
        OutQuad,
        Linear,
        InSine,
        OutSine,
        InOutSine,
        InQuad,
        InOutQuad,
        InCubic,
        OutCubic,
        InOutCubic,
        InExpo,
        OutExpo,
        InBack,
        OutBack,
        InOutBack,
        OutElastic,
        OutBounce,
        Curve,
    }

    readonly Kind kind;
    /// <summary>
    /// Overshoot of the back easings, zero for the other kinds.
    /// </summary>
    readonly float amount;
    readonly Curve? curve;

    Ease(Kind kind, float amount = 0, Curve? curve = null)
    {
        this.kind = kind;
        this.amount = amount;
        this.curve = curve;
    }

    /// <summary>The default easing of tweens.</summary>
    public static readonly Ease OutQuad = default;
    public static readonly Ease Linear = new(Kind.Linear),
        InSine = new(Kind.InSine),
        OutSine = new(Kind.OutSine),
        InOutSine = new(Kind.InOutSine);
    public static readonly Ease InQuad = new(Kind.InQuad),
        InOutQuad = new(Kind.InOutQuad);
    public static readonly Ease InCubic = new(Kind.InCubic),
        OutCubic = new(Kind.OutCubic),
        InOutCubic = new(Kind.InOutCubic);
    public static readonly Ease InExpo = new(Kind.InExpo),
        OutExpo = new(Kind.OutExpo);
    public static readonly Ease InBack = InBackBy(Overshoot),
        OutBack = OutBackBy(Overshoot),
        InOutBack = new(Kind.InOutBack, Overshoot);
    public static readonly Ease OutElastic = new(Kind.OutElastic),
        OutBounce = new(Kind.OutBounce);

    /// <summary>
    /// With this amount OutBack rises to about 1.1 before it settles at 1, and InBack dips to about
    /// -0.1.
    /// </summary>
    const float Overshoot = 1.70158f;

    public static Ease OutBackBy(float overshoot) => new(Kind.OutBack, overshoot);

    public static Ease InBackBy(float overshoot) => new(Kind.InBack, overshoot);

    /// <summary>
    /// The curve is read at t itself, not scaled by its Length, so a curve with its last key at 2
    /// is only half used when t reaches 1.
    /// </summary>
    public static Ease Along(Curve curve) => new(Kind.Curve, 0, curve);

    /// <summary>Returns the easing with a name such as "OutBack".</summary>
    public static Ease Parse(string name) =>
        typeof(Ease).GetField(name, BindingFlags.Public | BindingFlags.Static)?.GetValue(null) is Ease ease
            ? ease
            : throw new FormatException($"there is no ease \"{name}\"");

    /// <summary>
    /// The back and elastic kinds, and a curve, can return values outside 0 to 1, so setters must
    /// cope with that.
    /// </summary>
    public float At(float t)
    {
        // The time that is left. The Out kinds are mostly the In formula mirrored, as 1 - f(u).
        float u = 1 - t;
        switch (kind)
        {
            case Kind.Linear:
                return t;
            case Kind.InSine:
                return 1 - MathF.Cos(t * MathF.PI / 2);
            case Kind.OutSine:
                return MathF.Sin(t * MathF.PI / 2);
            case Kind.InOutSine:
                return (1 - MathF.Cos(t * MathF.PI)) / 2;
            case Kind.InQuad:
                return t * t;
            case Kind.InOutQuad:
                return t < .5f ? 2 * t * t : 1 - 2 * u * u;
            case Kind.InCubic:
                return t * t * t;
            case Kind.OutCubic:
                return 1 - u * u * u;
            case Kind.InOutCubic:
                return t < .5f ? 4 * t * t * t : 1 - 4 * u * u * u;
            case Kind.InExpo:
                // The power alone would give about .001 at the start, so zero is returned
                // outright. OutExpo does the same for its end.
                return t <= 0 ? 0 : MathF.Pow(2, 10 * (t - 1));
            case Kind.OutExpo:
                return t >= 1 ? 1 : 1 - MathF.Pow(2, -10 * t);
            case Kind.InBack:
                return t * t * ((amount + 1) * t - amount);
            case Kind.OutBack:
                return 1 - u * u * ((amount + 1) * u - amount);
            case Kind.InOutBack:
                // Each half is drawn at half height, so the amount is enlarged: 1.70158 becomes
                // about 2.595, which dips by .2 and, once halved, by .1.
                float more = amount * 1.525f;
                return t < .5f ? 4 * t * t * ((more + 1) * 2 * t - more) / 2 : 1 - 4 * u * u * ((more + 1) * 2 * u - more) / 2;
            case Kind.OutElastic:
                // The formula gives about 1.0005 at t = 1, so the end is returned exactly.
                return t <= 0 ? 0
                    : t >= 1 ? 1
                    : MathF.Pow(2, -10 * t) * MathF.Sin((t - .075f) * (2 * MathF.PI) / .3f) + 1;
            case Kind.OutBounce:
                return Bounce(t);
            case Kind.Curve:
                return curve!.At(t);
            default:
                // OutQuad, equal to 1 - u * u.
                return t * (2 - t);
        }
    }

    /// <summary>
    /// Four parabolas of equal steepness that meet at 1. Each branch first shifts t to its own
    /// lowest point: t = .5 becomes about -.045 in the second branch, which gives .0156 + .75 =
    /// .766.
    /// </summary>
    static float Bounce(float t)
    {
        if (t < 1 / 2.75f)
            return 7.5625f * t * t;
        if (t < 2 / 2.75f)
            return 7.5625f * (t -= 1.5f / 2.75f) * t + .75f;
        if (t < 2.5f / 2.75f)
            return 7.5625f * (t -= 2.25f / 2.75f) * t + .9375f;
        return 7.5625f * (t -= 2.625f / 2.75f) * t + .984375f;
    }
}
