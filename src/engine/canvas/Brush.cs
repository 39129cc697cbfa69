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
}
