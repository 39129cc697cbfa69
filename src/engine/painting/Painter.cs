using System.Numerics;

namespace Pelvane;

/// <summary>Walks the scenes and builds the frame's draw list, back to front.</summary>
public sealed class Painter
{
    readonly record struct Item(int Layer, int Order, int Sequence, Component Component);

    static readonly Comparison<Item> BackToFront = static (a, b) =>
        a.Layer != b.Layer ? a.Layer.CompareTo(b.Layer)
        : a.Order != b.Order ? a.Order.CompareTo(b.Order)
        : a.Sequence.CompareTo(b.Sequence);

    readonly List<List<Item>> groups = [];
    readonly List<Item> cameras = [],
        overlays = [];
    DrawList now = new(),
        shown = new();
    int maskDepth,
        overlay;
    bool isLit;

    /// <summary>The draw list of the last painted frame.</summary>
    public DrawList Current => shown;

    /// <summary>The dirty rectangle: where the last draw list differs from the one before.</summary>
    public Rect Changed { get; private set; }

    /// <summary>
    /// Whether this frame skips the screen. Cameras with a render texture still draw, because their images are used later.
    /// </summary>
    internal bool SkipsScreen { get; set; }

    /// <summary>Makes the next frame draw the whole screen, even if its draw list is the same.</summary>
    internal void Invalidate() => shown.Clear();

    /// <summary>Builds the draw list. Returns false when it equals the last one, so that nothing needs drawing.</summary>
    internal bool Paint()
    {
        now.Clear();
        maskDepth = 0;
        cameras.Clear();
        foreach (var camera in Engine.Objects.Cameras)
            if (camera.Target == null)
                cameras.Add(new(0, camera.Order, cameras.Count, camera));
            else
                Engine.Renderer?.Meshes.Render(camera);
        if (SkipsScreen)
            return false;
        cameras.Sort(BackToFront);
        foreach (var item in cameras)
        {
            var camera = (Camera)item.Component;
            if (camera.IsOrthographic)
                PaintSprites(camera);
            else if (Engine.Renderer?.Meshes.Render(camera) is { } picture)
                PaintPicture(picture);
        }
        if (Engine.Input.Choice.Shown is { Transform: not RectTransform })
            PaintFrame(); // A card has its frame above all others, and below what lies over the table.
        PaintOverlays();
        now.Close();
        if (now.Equals(shown))
            return false;
        Changed = shown.IndexCount == 0 ? Engine.Screen.WithFooter : DirtyRect.Between(shown, now);
        (now, shown) = (shown, now);
        return true;
    }

    void PaintPicture(Texture picture)
    {
        var size = Engine.Screen.Size;
        now.Use(picture);
        now.Quad(new(0, size.Y), size, new(size.X, 0), default, new(picture, 0, 0, 1, 1, 0), uint.MaxValue);
    }

    // ---- sprites of an orthographic camera ----

    void PaintSprites(Camera camera)
    {
        var view = camera.WorldToScreen;
        var items = Group(0);
        foreach (var scene in Engine.Scenes.All)
        foreach (var root in scene.Roots)
            Collect(root, camera, items);
        PaintGroup(items, 0, camera, view);
    }

    List<Item> Group(int depth)
    {
        if (depth == groups.Count)
            groups.Add([]);
        groups[depth].Clear();
        return groups[depth];
    }

    void PaintGroup(List<Item> items, int depth, Camera camera, in Matrix4x4 view)
    {
        items.Sort(BackToFront);
        foreach (var item in items)
            switch (item.Component)
            {
                case SortingGroup g:
                    var inner = Group(depth + 1);
                    CollectBelow(g.Object, camera, inner);
                    PaintGroup(inner, depth + 1, camera, view);
                    break;
                case WorldGraphic w:
                    w.Draw(new(now, w.Transform.ToWorld * view, 1, w.Material));
                    break;
                case Canvas c:
                    PaintTree(c.Transform, 1, view);
                    break;
            }
        // The list would keep a closed scene in memory until the next orthographic camera paints, and the truck hall has none.
        items.Clear();
    }

    static void Collect(Transform at, Camera camera, List<Item> items)
    {
        var o = at.Object;
        if (!o.ActiveInHierarchy)
            return;
        if (o.Parts is { } parts)
        {
            if (parts.Canvas is { } canvas)
            {
                if (canvas.Camera == camera)
                    items.Add(new(SortingLayers.IndexOf(canvas.SortingLayer), canvas.Order, items.Count, canvas));
                return;
            }
            if (parts.Sorting is { } group)
            {
                items.Add(new(group.LayerIndex, group.Order, items.Count, group));
                return;
            }
        }
        CollectBelow(o, camera, items);
    }

    static void CollectBelow(SceneObject o, Camera camera, List<Item> items)
    {
        if (o.Parts?.World is { } w && camera.Sees(o))
            items.Add(new(w.LayerIndex, w.Order, items.Count, w));
        var children = o.Transform.Children;
        for (int i = 0; i < children.Count; i++)
            Collect(children[i], camera, items);
    }

    // ---- overlay canvases ----

    void PaintOverlays()
    {
        overlays.Clear();
        foreach (var c in Engine.Objects.Canvases)
            if (c.Camera == null && (c.IsRoot || c.SortsItself))
                overlays.Add(new(SortingLayers.IndexOf(c.SortingLayer), c.Order, overlays.Count, c));
        overlays.Sort(BackToFront);
        for (overlay = 0; overlay < overlays.Count; overlay++)
        {
            var c = overlays[overlay].Component;
            now.Clip = ClipAbove(c.Transform);
            if (c is WorldGraphic w)
                w.Draw(new(now, w.Transform.ToWorld, AlphaAbove(c.Transform), w.Material));
            else
                PaintTree(c.Transform, AlphaAbove(c.Transform), Matrix4x4.Identity);
            now.Clip = null;
        }
    }

    static float AlphaAbove(Transform t)
    {
        float alpha = 1;
        for (var at = t.Parent; at != null; at = at.Parent)
            if (at.Object.Parts?.Fader is { } f)
                alpha *= f.Alpha;
        return alpha;
    }

    static Rect? ClipAbove(Transform t)
    {
        Rect? clip = null;
        for (var at = t.Parent; at != null; at = at.Parent)
            if (at.Object.Parts?.Clip is { } c)
                clip = clip is { } old ? Rect.Overlap(old, c.OnScreen) : c.OnScreen;
        return clip;
    }

    void PaintTree(Transform at, float alpha, in Matrix4x4 view)
    {
        var o = at.Object;
        var parts = o.Parts;
        if (parts?.Fader is { } fader)
            alpha *= fader.Alpha;
        if (alpha <= 0)
            return;

        if (o == Engine.Input.Choice.Shown)
            PaintFrame(); // A sign that stands on the button's edge lies over the frame.
        var (clip, wasLit) = (now.Clip, isLit);
        isLit |= o == Engine.Input.Feedback.Lit;
        if (parts != null)
            PaintParts(parts, PlaceOf(at, view), alpha);
        if (now.Clip is not { IsEmpty: true })
            PaintChildren(at, alpha, view);
        (now.Clip, isLit) = (clip, wasLit);
        if (parts is { Mask: not null, Graphic: { } shape })
            DrawMask(shape, PlaceOf(at, view), MaskUse.Leave);
    }

    /// <summary>Frames what the keyboard has chosen. No list cuts the frame off.</summary>
    void PaintFrame()
    {
        var clip = now.Clip;
        now.Clip = null;
        ChoiceFrame.Draw(new(now, Matrix4x4.Identity, 1, null), Engine.Input.Choice.Shown!);
        now.Clip = clip;
    }

    static Matrix4x4 PlaceOf(Transform at, in Matrix4x4 view) => view.IsIdentity ? at.ToWorld : at.ToWorld * view;

    /// <summary>Draws what an object shows itself, and begins the mask and the clip area that hold for its children.</summary>
    void PaintParts(DrawParts parts, in Matrix4x4 place, float alpha)
    {
        if (parts is { Mask: { } mask, Graphic: { } shape })
        {
            DrawMask(shape, place, MaskUse.Enter);
            if (mask.ShowsGraphic)
                Draw(shape, place, alpha);
        }
        else if (parts.Graphic is { HasVisibleContent: true } graphic)
            Draw(graphic, place, alpha);

        if (parts.World is { Order: 0 } world)
            world.Draw(new(now, place, alpha, world.Material));
        else if (parts.World != null)
            Postpone(parts.World);

        if (parts.Clip is { } area)
            now.Clip = now.Clip is { } outer ? Rect.Overlap(outer, area.OnScreen) : area.OnScreen;
    }

    void PaintChildren(Transform at, float alpha, in Matrix4x4 view)
    {
        var children = at.Children;
        for (int i = 0; i < children.Count; i++)
        {
            var child = children[i].Object;
            if (child.ActiveInHierarchy && child.Parts?.Canvas is not { SortsItself: true })
                PaintTree(children[i], alpha, view);
        }
    }

    void Draw(Graphic g, in Matrix4x4 place, float alpha)
    {
        var clip = now.Clip;
        var brush = new Brush(now, place, alpha, g.Material);
        int first = now.VertexCount;
        if (!g.Maskable)
            now.Clip = null;
        g.Draw(brush);
        if (g.Object.Parts!.Effect is { } effect && now.VertexCount > first)
            effect.ModifyVertices(now.Since(first), brush);
        else if (isLit && g.Material == null)
            AddLight(g, brush);
        now.Clip = clip;
    }

    /// <summary>
    /// Draws the graphic once more as a faint light. With an alpha of 0, premultiplied colours are added to what is there.
    /// </summary>
    void AddLight(Graphic g, in Brush brush)
    {
        int first = now.VertexCount;
        g.Draw(brush);
        foreach (ref var vertex in now.Since(first))
            vertex.Colour = (vertex.Colour >> 3) & 0x001F1F1F;
    }

    void DrawMask(Graphic shape, in Matrix4x4 place, MaskUse use)
    {
        if (use == MaskUse.Leave)
            maskDepth--;
        now.SetMask(use, maskDepth);
        shape.Draw(new(now, place, 1, null));
        if (use == MaskUse.Enter)
            maskDepth++;
        now.SetMask(MaskUse.None, maskDepth);
    }

    /// <summary>Defers an effect that has its own order, so that it is sorted among the overlay canvases.</summary>
    void Postpone(WorldGraphic w)
    {
        var item = new Item(SortingLayers.IndexOf("UI"), w.Order, int.MaxValue, w);
        int at = overlay + 1;
        while (at < overlays.Count && BackToFront(overlays[at], item) <= 0)
            at++;
        overlays.Insert(at, item);
    }
}
