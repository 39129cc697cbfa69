/*
 * Looks up scene objects by a slash-separated path and prints the object tree as text. FindAll
 * narrows a set of objects word by word, using Below to walk subtrees and IsNamed to compare
 * names, and Find takes the first result or null. Both the search and the dump leave out an
 * inactive object together with everything beneath it.
 */
using System.Numerics;
using System.Text;

namespace Pelvane;

/// <summary>Finds the objects that a robot script names.</summary>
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
            // For "btn[2]" the bracket is at 3, so the name is "btn" and the index 2. Without a
            // closing bracket the whole word is the name and no match is dropped.
            int bracket = word.EndsWith(']') ? word.LastIndexOf('[') : -1;
            string name = bracket < 0 ? word : word[..bracket];
            int index = bracket < 0 ? 0 : int.Parse(word[(bracket + 1)..^1]);
            bool top = first;
            // The first word may match a top object itself, while later words look only beneath
            // the previous matches. The index counts through the matches of all parents together,
            // not per parent.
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
        // The second test compares only what follows the last slash. Without a slash LastIndexOf
        // gives -1, so the slice starts at 0 and keeps the whole name.
        return name == word || AssetPath.WithoutExtension(name) is var path && path[(path.LastIndexOf('/') + 1)..] == word;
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
            // Levels count from 0 at the starting objects, so a depth of 0 prints those alone.
            if (!o.ActiveInHierarchy || level > depth)
                return;
            var place = ScreenPlace.RectOf(o);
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
