/*
 * Evaluates a piecewise cubic over an array of keys. At finds the first key later than the given
 * time and blends it with the key before it, so the keys must be sorted by time.
 */
namespace Pelvane;

/// <summary>A cubic Hermite curve through keys with in and out tangents. It is constant before the first key and after the last.</summary>
public sealed class Curve(params Curve.Key[] keys)
{
    public readonly record struct Key(float Time, float Value, float In = 0, float Out = 0);

    public IReadOnlyList<Key> Keys => keys;
    public float Length => keys.Length == 0 ? 0 : keys[^1].Time;

    public static Curve Line(float from, float to, float time = 1) =>
        new(new Key(0, from, 0, (to - from) / time), new Key(time, to, (to - from) / time, 0));

    public float At(float time)
    {
        if (keys.Length == 0)
            return 0;
        if (time <= keys[0].Time)
            return keys[0].Value;
        for (int i = 1; i < keys.Length; i++)
        {
            // A time equal to a key's moves on to the next segment, so two keys at one time make a
            // jump and their zero span is never divided by.
            if (time >= keys[i].Time)
                continue;
            var (a, b) = (keys[i - 1], keys[i]);
            float span = b.Time - a.Time,
                t = (time - a.Time) / span,
                t2 = t * t,
                t3 = t2 * t;
            // Tangents are slopes per unit of time, hence the factor span. Line(0, 10, 2) at time
            // 1 gives 0 + 1.25 + 5 - 1.25 = 5.
            return (2 * t3 - 3 * t2 + 1) * a.Value
                + (t3 - 2 * t2 + t) * span * a.Out
                + (3 * t2 - 2 * t3) * b.Value
                + (t3 - t2) * span * b.In;
        }
        return keys[^1].Value;
    }
}
