using System.Numerics;
using System.Text;

namespace Pelvane;

/// <summary>Finds the objects that a robot script names, and the points where a pointer can hit them.</summary>
static class RobotQueries
{
    /// <param name="path">
    /// A path such as "MainPanel/btn_undo". Each name is searched at any depth below the one before, panels go by their short name, and
    /// "[2]" selects the third match.
    /// </param>
    public static SceneObject? Find(string path) => FindAll(path).FirstOrDefault();

    public static IEnumerable<SceneObject> FindAll(string path)
    {
        IEnumerable<SceneObject> found = Engine.Scenes.All.SelectMany(static s => s.TopObjects);
        bool first = true;
        foreach (var word in path.Split('/'))
        {
            int bracket = word.EndsWith(']') ? word.LastIndexOf('[') : -1;
            string name = bracket < 0 ? word : word[..bracket];
            int index = bracket < 0 ? 0 : int.Parse(word[(bracket + 1)..^1]);
            bool top = first;
            found = found
                .SelectMany(o => top ? Below(o) : o.Transform.Children.SelectMany(c => Below(c.Object)))
                .Where(o => IsNamed(o, name))
                .Skip(index)
                .Take(bracket < 0 ? int.MaxValue : 1)
                .ToArray();
            first = false;
        }
        return found;
    }

    static IEnumerable<SceneObject> Below(SceneObject o)
    {
        if (!o.ActiveInHierarchy || o.Destroyed)
            yield break;
        yield return o;
        foreach (var child in o.Transform.Children.ToArray())
        foreach (var inner in Below(child.Object))
            yield return inner;
    }

    static bool IsNamed(SceneObject o, string word)
    {
        string name = o.Name.Replace("(Clone)", "");
        return name == word || AssetPath.WithoutExtension(name) is var path && path[(path.LastIndexOf('/') + 1)..] == word;
    }

    /// <summary>Returns the object's bounding rectangle in screen points.</summary>
    public static Rect ScreenRectOf(SceneObject o)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        Camera? eye = null;
        if (o.Transform is RectTransform r)
        {
            r.GetWorldCorners(corners);
            for (Transform? at = r; at != null; at = at.Parent)
                if (at.Object.Get<Canvas>()?.Camera is { } c)
                    eye = c;
        }
        else
        {
            eye = Engine.Objects.Cameras.FirstOrDefault(c => c.IsOrthographic && c.Sees(o)) ?? Camera.Main;
            var half = (o.Get<HitBox>()?.Size ?? Vector2.Zero) / 2;
            var world = o.Transform.ToWorld;
            for (int i = 0; i < 4; i++)
                corners[i] = Vector3.Transform(new(i is 0 or 1 ? -half.X : half.X, i is 0 or 3 ? -half.Y : half.Y, 0), world);
        }
        var (min, max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (var corner in corners)
        {
            var p = eye?.ToScreen(corner) ?? corner;
            (min, max) = (Vector2.Min(min, new(p.X, p.Y)), Vector2.Max(max, new(p.X, p.Y)));
        }
        return new(min, max - min);
    }

    /// <summary>Returns a point where a press hits the object, or null when the object is covered.</summary>
    public static Vector2? PointOn(SceneObject o, out SceneObject? cover)
    {
        var place = ScreenRectOf(o);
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
            if (hit != null && hit.Transform.IsBelow(o.Transform))
                return point;
            cover ??= hit;
        }
        return null;
    }

    /// <summary>Returns an indented dump of the active objects with their components, rectangles and texts.</summary>
    public static string Describe(SceneObject? from, int depth)
    {
        var text = new StringBuilder();
        foreach (var o in from == null ? Engine.Scenes.All.SelectMany(static s => s.TopObjects) : [from])
            Add(o, 0);
        return text.ToString();

        void Add(SceneObject o, int level)
        {
            if (!o.ActiveInHierarchy || level > depth)
                return;
            var place = ScreenRectOf(o);
            text.Append(' ', level * 2)
                .Append(o.Name)
                .Append(
                    $"  [{string.Join(' ', o.Components.Skip(1).Select(static c => c.GetType().Name))}]  {place.Min.X:0} {place.Min.Y:0} {place.Width:0} {place.Height:0}"
                );
            if (o.Get<Text>() is { } t)
                text.Append("  \"").Append(t.Value).Append('"');
            text.Append('\n');
            foreach (var child in o.Transform.Children)
                Add(child.Object, level + 1);
        }
    }
}
