namespace HostGUI.Extend;

public enum Dir
{
    Horizontal,
    Vertical,
}

/// <summary>Applies a two-colour gradient to the vertices of the graphic on the same object.</summary>
public sealed class UIGradient : MeshEffect
{
    public Dir dir = Dir.Vertical;

    /// <summary>The colour at the right or upper end.</summary>
    public Color color1 = Color.White;
    public Color color2 = Color.White;

    /// <summary>The share of the gradient that is cut off at the end of <see cref="color1"/>.</summary>
    public float range;
    public bool isFlip;

    protected override void ModifyVertices(Span<Vertex> corners, in Brush brush)
    {
        if (dir is not (Dir.Horizontal or Dir.Vertical))
            return;
        float min = float.MaxValue,
            max = float.MinValue;
        foreach (ref var corner in corners)
        {
            float at = Along(corner, brush);
            (min, max) = (Math.Min(min, at), Math.Max(max, at));
        }
        foreach (ref var corner in corners)
        {
            float part = max == min ? 0 : (Along(corner, brush) - min) / (max - min) * (1 - range);
            corner.Colour = Mix(Math.Clamp(isFlip ? 1 - part : part, 0, 1)).Fade(brush.Alpha).Packed;
        }
    }

    float Along(in Vertex corner, in Brush brush)
    {
        var own = brush.ToLocal(new(corner.X, corner.Y));
        return dir == Dir.Horizontal ? own.X : own.Y;
    }

    /// <summary>Interpolates the two colours and truncates each channel to 8 bits.</summary>
    Color Mix(float part)
    {
        const float Noise = .01f; // A rotated graphic's ends are not exactly at 0 and 1.
        return new(Step(color1.R, color2.R), Step(color1.G, color2.G), Step(color1.B, color2.B), Step(color1.A, color2.A));
        float Step(float far, float near)
        {
            float a = MathF.Round(near * 255),
                b = MathF.Round(far * 255);
            return (int)(a + part * (b - a) + Noise) / 255f;
        }
    }
}
