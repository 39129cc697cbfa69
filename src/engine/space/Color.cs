/*
 * Holds colours as unclamped floats, so that products and mixes may leave the range from 0 to 1.
 * Hex text enters through TryParse, which leaves the channel split to Of, and Packed clamps only
 * when it makes the bytes.
 */
using System.Globalization;
using System.Numerics;

namespace Pelvane;

/// <summary>An sRGB colour with straight alpha. Each channel runs from 0 to 1.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static readonly Color White = new(1, 1, 1),
        Black = new(0, 0, 0),
        Clear = new(0, 0, 0, 0);

    /// <summary>
    /// Shifts bind tighter than the mask, and bits above the lower 24 are ignored.
    /// </summary>
    public static Color Of(uint rgb, float alpha = 1) => new((rgb >> 16 & 255) / 255f, (rgb >> 8 & 255) / 255f, (rgb & 255) / 255f, alpha);

    /// <summary>Parses "#rrggbb" or "#rrggbbaa".</summary>
    public static bool TryParse(ReadOnlySpan<char> text, out Color color)
    {
        color = default;
        if (text.Length is not (7 or 9) || text[0] != '#' || !uint.TryParse(text[1..], NumberStyles.HexNumber, null, out uint bits))
            return false;
        // Nine characters give rrggbbaa, so the shift drops alpha: "#ff000080" becomes red with
        // alpha 128/255.
        color = text.Length == 7 ? Of(bits) : Of(bits >> 8, (bits & 255) / 255f);
        return true;
    }

    public Color Fade(float alpha) => this with { A = A * alpha };

    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    public static Color Mix(Color a, Color b, float t) =>
        new(a.R + (b.R - a.R) * t, a.G + (b.G - a.G) * t, a.B + (b.B - a.B) * t, a.A + (b.A - a.A) * t);

    public static implicit operator Vector4(Color c) => new(c.R, c.G, c.B, c.A);

    public static explicit operator Color(Vector4 v) => new(v.X, v.Y, v.Z, v.W);

    /// <summary>The colour as premultiplied RGBA bytes, the format of vertices.</summary>
    public uint Packed
    {
        get
        {
            // Scaling by alpha here premultiplies the channels below. The cast truncates, so .5 is
            // added to round: white at alpha .5 gives 127.5 + .5 = 128 in all four bytes.
            float a = Math.Clamp(A, 0, 1) * 255;
            return (uint)(Math.Clamp(R, 0, 1) * a + .5f)
                | (uint)(Math.Clamp(G, 0, 1) * a + .5f) << 8
                | (uint)(Math.Clamp(B, 0, 1) * a + .5f) << 16
                | (uint)(a + .5f) << 24;
        }
    }
}
