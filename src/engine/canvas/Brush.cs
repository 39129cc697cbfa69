using System.Numerics;

namespace Pelvane;

/// <summary>Transforms shapes from an object's local space to the screen and adds them to a draw list.</summary>
public readonly struct Brush(DrawList list, in Matrix4x4 world, float alpha, Material? material)
{
    readonly Vector2 x = new(world.M11, world.M12),
        y = new(world.M21, world.M22),
        origin = new(world.M41, world.M42);

    public DrawList List => list;
    public float Alpha => alpha;
    public Material? Material => material;

    public Vector2 ToScreen(float px, float py) => origin + x * px + y * py;

    public Vector2 ToScreen(Vector2 p) => ToScreen(p.X, p.Y);

    /// <summary>How much larger than its own units the object is drawn, across.</summary>
    public float Scale => x.Length();

    /// <summary>Converts a screen point to the object's local space.</summary>
    public Vector2 ToLocal(Vector2 place)
    {
        var p = place - origin;
        float area = x.X * y.Y - x.Y * y.X;
        return area == 0 ? Vector2.Zero : new Vector2(p.X * y.Y - p.Y * y.X, p.Y * x.X - p.X * x.Y) / area;
    }

    /// <summary>Whether the object is neither rotated nor scaled, so that its edges can snap to pixels.</summary>
    public bool IsAxisAligned => MathF.Abs(x.Y) + MathF.Abs(y.X) < 1e-4f && MathF.Abs(x.X - 1) + MathF.Abs(y.Y - 1) < 1e-3f;

    public void Fill(Rect area, in Region region, Color colour)
    {
        if (region.Page == null)
            return;
        list.Use(region.Page, material);
        var (min, max) = (area.Min, area.Max);
        list.Quad(ToScreen(min.X, max.Y), ToScreen(max), ToScreen(max.X, min.Y), ToScreen(min), region, colour.Fade(alpha).Packed);
    }

    /// <summary>Whether an area reaches into the screen.</summary>
    public bool IsSeen(Rect area)
    {
        var centre = ToScreen(area.Centre);
        var half = (Vector2.Abs(x) * area.Width + Vector2.Abs(y) * area.Height) / 2;
        return !Rect.Overlap(new(centre - half, 2 * half), Engine.Screen.WithFooter).IsEmpty;
    }

    /// <summary>Returns how many pixels of the window an area of this size covers, across and down.</summary>
    public Vector2 PixelsOf(Vector2 size) => size * new Vector2(x.Length(), y.Length()) * Engine.Screen.PixelsPerPoint;

    /// <summary>Whether the object is turned by an angle at which its edges cross pixels.</summary>
    public bool IsTurned => MathF.Min(MathF.Abs(x.X), MathF.Abs(x.Y)) > 1e-3f * Scale;

    /// <summary>Fades a filled area out over one more pixel at each side. Without that, the edges of a turned picture look like stairs.</summary>
    public void FadeEdges(Rect area, in Region region, Color colour)
    {
        if (region.Page == null || Scale == 0)
            return;
        list.Use(region.Page, material);
        var outside = area.Shrink(new(-1 / (Scale * Engine.Screen.PixelsPerPoint)));
        uint packed = colour.Fade(alpha).Packed;
        var v = list.Add(8, 24, out int first, out var at);
        for (int i = 0; i < 4; i++)
        {
            bool isRight = i is 1 or 2,
                isLow = i > 1;
            float u = isRight ? region.U1 : region.U0,
                down = isLow ? region.V1 : region.V0;
            var edge = ToScreen(isRight ? area.Max.X : area.Min.X, isLow ? area.Min.Y : area.Max.Y);
            var rim = ToScreen(isRight ? outside.Max.X : outside.Min.X, isLow ? outside.Min.Y : outside.Max.Y);
            v[i] = new(edge.X, edge.Y, u, down, packed);
            v[i + 4] = new(rim.X, rim.Y, u, down, 0);
            int next = (i + 1) % 4;
            ReadOnlySpan<int> corners = [i, next, next + 4, i, next + 4, i + 4];
            for (int k = 0; k < corners.Length; k++)
                at[i * corners.Length + k] = first + corners[k];
        }
    }
}
