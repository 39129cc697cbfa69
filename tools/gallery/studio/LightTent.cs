/*
 * Computes a six-sided light probe in code. Make walks through the pixels of five ever smaller
 * levels and asks Look for the light from each pixel's direction, blurred more on the smaller
 * levels. The probe's harmonics come from a plain gradient instead of these pixels.
 */
using System.Numerics;

namespace Pelvane.Gallery;

/// <summary>
/// This light probe is bright with a dark horizon and two dark poles, so that chrome looks like chrome on a dark tile too.
/// </summary>
static class LightTent
{
    const int Side = 64,
        Levels = 5;

    static readonly Vector3 sky = new(.95f, 1.05f, 1.2f),
        floor = new(.8f, .74f, .66f),
        dark = new(.05f);

    public static LightProbe Make()
    {
        // The sides measure 64, 32, 16, 8 and 4 pixels. The order of the clauses is the order of
        // the values in the array: level, side, row, column, channel. Adding .5 aims at pixel
        // centres.
        var pixels =
            from level in Enumerable.Range(0, Levels)
            let size = Side >> level
            from side in Enumerable.Range(0, 6)
            from at in Enumerable.Range(0, size * size)
            let light = Look(
                LightProbe.Direction(side, (at % size + .5f) / size * 2 - 1, (at / size + .5f) / size * 2 - 1),
                blur: 2f / size
            )
            from channel in Enumerable.Range(0, 3)
            select (Half)light[channel];
        return new(Side, Levels, [.. pixels], LightProbe.FromGradient(new(1), new(.3f)).Harmonics);
    }

    static Vector3 Look(Vector3 way, float blur)
    {
        // This is a soft step: 0 at one blur below the edge, .5 on it and 1 at one blur above.
        float Beyond(float edge, float value) => Math.Clamp((value - edge) / blur / 2 + .5f, 0, 1);
        var below = Vector3.Lerp(dark, floor, Math.Clamp(-.2f - way.Y * 1.2f, 0, 1));
        var above = Vector3.Lerp(sky * .2f, sky * (1.5f - way.Y), Math.Max(Beyond(.12f, MathF.Abs(way.X)), Beyond(.7f, way.Y)));
        return Vector3.Lerp(below, above, Beyond(-.2f, way.Y));
    }
}
