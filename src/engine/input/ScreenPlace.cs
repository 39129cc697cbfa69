using System.Numerics;

namespace Pelvane;

/// <summary>A component that takes presses only in a part of its rectangle, such as a text with a link.</summary>
public interface ITakesPressesInPart
{
    /// <summary>The part, in the object's own coordinates, or null for the whole rectangle.</summary>
    Rect? PressedPart { get; }
}

/// <summary>Tells where an object is on the screen, and where a pointer can hit it.</summary>
public static class ScreenPlace
{
    /// <summary>Returns the bounding rectangle in screen points of the object, or of the part of it that takes presses.</summary>
    public static Rect RectOf(SceneObject o)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        Camera? eye = null;
        if (o.Transform is RectTransform r)
        {
            r.GetWorldCorners(corners, o.Get<ITakesPressesInPart>()?.PressedPart ?? r.Area);
            for (Transform? at = r; at != null; at = at.Parent)
                if (at.Object.Get<Canvas>()?.Camera is { } c)
                    eye = c;
        }
        else
        {
            eye = Engine.Objects.Cameras.FirstOrDefault(c => c.IsOrthographic && c.Sees(o)) ?? Camera.Main;
            var box = o.Get<HitBox>();
            var (half, middle) = ((box?.Size ?? default) / 2, box?.Offset ?? default);
            var world = o.Transform.ToWorld;
            for (int i = 0; i < 4; i++)
                corners[i] = Vector3.Transform(
                    new(middle.X + (i is 0 or 1 ? -half.X : half.X), middle.Y + (i is 0 or 3 ? -half.Y : half.Y), 0),
                    world
                );
        }
        var (min, max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (var corner in corners)
        {
            var p = eye?.ToScreen(corner) ?? corner;
            (min, max) = (Vector2.Min(min, new(p.X, p.Y)), Vector2.Max(max, new(p.X, p.Y)));
        }
        return new(min, max - min);
    }

    public static bool FillsScreen(Rect place) => place.Contains(default) && place.Contains(Engine.Screen.Size - Vector2.One);

    /// <summary>Returns a point where a press hits the object, or null when the object is covered.</summary>
    /// <param name="isFor">Whether what a press hits passes it on to the object. Otherwise, whether it lies in it.</param>
    public static Vector2? PointOn(SceneObject o, out SceneObject? cover, Func<SceneObject, bool>? isFor = null)
    {
        var place = RectOf(o);
        cover = null;
        foreach (
            var (x, y) in new[]
            {
                (.5f, .5f),
                (.5f, .95f),
                (.5f, .05f),
                (.1f, .5f),
                (.9f, .5f),
                (.5f, .75f),
                (.5f, .25f),
                (.06f, .97f),
                (.94f, .97f),
                (.06f, .5f),
                (.94f, .03f),
            }
        )
        {
            var point = place.Min + place.Size * new Vector2(x, y);
            var hit = Engine.Input.Hits.At(point, out _);
            if (hit != null && (isFor?.Invoke(hit) ?? hit.Transform.IsBelow(o.Transform)))
                return point;
            cover ??= hit;
        }
        return null;
    }
}
