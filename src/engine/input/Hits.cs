using System.Numerics;

namespace Pelvane;

/// <summary>Hit testing. It checks overlay canvases from the top, then hit boxes by nearest z, then camera canvases.</summary>
public sealed class Hits
{
    readonly List<Canvas> order = [];

    /// <summary>Whether hit boxes in the scene take hits. Turn it off to lock the table while the UI stays usable.</summary>
    public bool ShapesTakeHits { get; set; } = true;

    public SceneObject? At(Vector2 point, out Camera? camera)
    {
        camera = null;
        // Points in the letterbox bars hit nothing, because objects that slid out there are invisible and no click blocker covers them.
        if (point != Vector2.Clamp(point, Vector2.Zero, Engine.Screen.Size))
            return null;
        order.Clear();
        foreach (var c in Engine.Objects.Canvases)
            if (c.Camera == null && (c.IsRoot || c.SortsItself))
                order.Add(c);
        for (int i = order.Count - 1; i >= 0; i--)
        {
            int top = i;
            for (int k = i - 1; k >= 0; k--)
                if (IsAbove(order[k], order[top]))
                    top = k;
            (order[i], order[top]) = (order[top], order[i]);
            if (!IsCut(order[i].Transform, point) && InTree(order[i].Transform, point, root: true) is { } hit)
                return hit;
        }
        if (ShapesTakeHits && Shapes(point, out camera) is { } shape)
            return shape;
        foreach (var c in Engine.Objects.Canvases)
            if (
                c.Camera is { IsActive: true } eye
                && InTree(c.Transform, Flat(eye.FromScreen(new(point, c.Distance))), root: true) is { } hit
            )
            {
                camera = eye;
                return hit;
            }
        return null;
    }

    static Vector2 Flat(Vector3 p) => new(p.X, p.Y);

    static bool IsAbove(Canvas a, Canvas b)
    {
        int layers = SortingLayers.IndexOf(a.SortingLayer).CompareTo(SortingLayers.IndexOf(b.SortingLayer));
        return layers != 0 ? layers > 0 : a.Order > b.Order;
    }

    /// <summary>Hit-tests a subtree in reverse draw order.</summary>
    static SceneObject? InTree(Transform at, Vector2 point, bool root = false)
    {
        var o = at.Object;
        if (!o.ActiveInHierarchy || o.Destroyed)
            return null;
        if (o.Parts is { } parts)
        {
            if (!root && parts.Canvas is { SortsItself: true })
                return null;
            if (parts.Fader is { TakesHits: false })
                return null;
            if (parts.Clip is { } clip && !clip.Contains(point))
                return OwnHit(o, point);
        }
        for (int i = at.ChildCount - 1; i >= 0; i--)
            if (InTree(at.Child(i), point) is { } hit)
                return hit;
        return OwnHit(o, point);
    }

    static SceneObject? OwnHit(SceneObject o, Vector2 point) =>
        o.Parts?.Graphic is { TakesHits: true } g && g.IsHit(g.HitPoint(point)) && !IsCollapsed(g.Rect) ? o : null;

    /// <summary>At a scale of 0 every point maps to the pivot, so the invisible object would be hit all over the screen.</summary>
    static bool IsCollapsed(Transform t) => t.ToLocal == default;

    static bool IsCut(Transform t, Vector2 point)
    {
        for (var at = t.Parent; at != null; at = at.Parent)
            if (at.Object.Parts is { } p && (p.Fader is { TakesHits: false } || p.Clip is { } clip && !clip.Contains(point)))
                return true;
        return false;
    }

    static SceneObject? Shapes(Vector2 point, out Camera? camera)
    {
        camera = null;
        SceneObject? nearest = null;
        float depth = float.MaxValue;
        foreach (var eye in Engine.Objects.Cameras)
        {
            if (!eye.IsOrthographic || eye.Target != null)
                continue;
            var at = Flat(eye.FromScreen(new(point, 0)));
            foreach (var shape in Engine.Objects.Shapes)
            {
                float z = shape.Transform.Position.Z;
                if (z > depth || z == depth && nearest != null || !eye.Sees(shape.Object) || !shape.Contains(at))
                    continue;
                nearest = shape.Object;
                depth = z;
                camera = eye;
            }
        }
        return nearest;
    }
}
