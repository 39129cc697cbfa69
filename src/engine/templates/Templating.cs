/*
 * Cloning runs in two passes over one dictionary that maps each source object, transform and
 * component to its copy. CopyTree first builds the whole tree in the template scene and fills the
 * dictionary, then CopyFields copies the component fields while Remap swaps references through it.
 * The passes must stay apart, because a component on the root may refer to one on a child that is
 * created later. Copy then moves the tree to its parent or scene, and Instantiate names, places
 * and refreshes it.
 */
using System.Collections;

namespace Pelvane;

/// <summary>Instantiates templates and clones live objects, with all their descendants.</summary>
public static class Templating
{
    /// <summary>
    /// Clones an object tree. References within the tree point to the clones, and others are kept. The name gets the suffix "(Clone)".
    /// </summary>
    public static SceneObject Instantiate(this SceneObject source, Transform? parent = null, bool keepWorld = false)
    {
        var world = (source.Transform.Position, source.Transform.Rotation);
        var copy = Copy(source, parent, Engine.Scenes.Active);
        copy.Name = source.Name + "(Clone)";
        // The pose is set only now that the copy has its final parent, on which a world position
        // depends.
        if (keepWorld)
            (copy.Transform.Position, copy.Transform.Rotation) = world;
        // This comes last, so that the name and pose are already set when the copy is refreshed.
        copy.Refresh();
        return copy;
    }

    /// <summary>
    /// Clones the component's whole object and picks its counterpart by index, which relies on
    /// CopyTree adding components in the order of the source.
    /// </summary>
    public static T Instantiate<T>(this T source, Transform? parent = null, bool keepWorld = false)
        where T : Component => (T)source.Object.Instantiate(parent, keepWorld).Components[IndexOf(source)];

    /// <summary>
    /// The component must be in its object's list, since the loop has no other end.
    /// </summary>
    static int IndexOf(Component c)
    {
        for (int i = 0; ; i++)
            if (c.Object.Components[i] == c)
                return i;
    }

    /// <summary>Clones an object tree without activating it.</summary>
    internal static SceneObject Copy(SceneObject source, Transform? parent, Scene scene)
    {
        var copies = new Dictionary<EngineObject, EngineObject>();
        var copy = CopyTree(source, copies);
        // Objects and transforms are skipped, because CopyTree has already set their values.
        foreach (var (from, to) in copies)
            if (from is Component and not Transform)
                CopyFields(from, to, copies);
        copy.Transform.Detach();
        // Either a parent or a scene is passed, never both.
        copy.Transform.Attach(parent, parent == null ? scene : null);
        return copy;
    }

    static SceneObject CopyTree(SceneObject source, Dictionary<EngineObject, EngineObject> copies)
    {
        var copy = new SceneObject(source.Name, source.Transform is RectTransform, Engine.Scenes.Templates)
        {
            Tag = source.Tag,
            Layer = source.Layer,
        };
        copy.SetActive(source.ActiveSelf);
        copies[source] = copy;
        copies[source.Transform] = copy.Transform;
        CopyPlace(source.Transform, copy.Transform);
        // A destroyed component gets no entry in the dictionary, so references to it stay as they
        // are.
        foreach (var c in source.Components)
            if (c is not Transform && !c.Destroyed)
                copies[c] = copy.Add(c.GetType());
        foreach (var child in source.Transform.Children)
            if (!child.Object.Destroyed)
            {
                var inner = CopyTree(child.Object, copies).Transform;
                // The recursive call made the child in the template scene on its own, so it is
                // detached before it goes under its parent's copy.
                inner.Detach();
                inner.Attach(copy.Transform, null);
            }
        return copy;
    }

    static void CopyPlace(Transform from, Transform to)
    {
        to.LocalRotation = from.LocalRotation;
        to.LocalScale = from.LocalScale;
        if (from is RectTransform a && to is RectTransform b)
        {
            b.AnchorMin = a.AnchorMin;
            b.AnchorMax = a.AnchorMax;
            b.Pivot = a.Pivot;
            b.SizeDelta = a.SizeDelta;
            b.At = a.At;
            b.Depth = a.Depth;
        }
        else
            to.LocalPosition = from.LocalPosition;
    }

    static void CopyFields(object from, object to, Dictionary<EngineObject, EngineObject> copies)
    {
        foreach (var field in FieldMap.Of(from.GetType()).Fields)
            if (field.Type.IsSubclassOf(typeof(BoundSignal)))
            {
                // The copy keeps its own signal object and only gains the calls. A target within
                // the tree becomes its clone, any other stays, and the arguments are passed on
                // without remapping.
                if (field.Get(from) is BoundSignal old && field.Get(to) is BoundSignal signal)
                    foreach (var call in old.Bound)
                        signal.Bind(new(copies.GetValueOrDefault(call.Target) as Component ?? call.Target, call.Method, call.Arguments));
            }
            else
                field.Set(to, Remap(field.Get(from), copies));
    }

    /// <summary>
    /// Containers and field groups are rebuilt recursively, so that the clone does not share them.
    /// Null and values of other types come back unchanged, so other class instances are shared with
    /// the source.
    /// </summary>
    static object? Remap(object? value, Dictionary<EngineObject, EngineObject> copies)
    {
        switch (value)
        {
            case EngineObject reference:
                return copies.GetValueOrDefault(reference, reference);
            case IFieldGroup group:
                var other = Activator.CreateInstance(group.GetType(), nonPublic: true)!;
                CopyFields(group, other, copies);
                return other;
            case Array array:
                // The clone has the right length and element type, and its elements are then
                // replaced in place. Indexing by one number requires a one-dimensional array.
                var items = (Array)array.Clone();
                for (int i = 0; i < items.Length; i++)
                    items.SetValue(Remap(items.GetValue(i), copies), i);
                return items;
            case IDictionary map: // This case comes first, because ordered dictionaries are also lists.
                var next = (IDictionary)Activator.CreateInstance(map.GetType())!;
                // Only the values are remapped; the keys are carried over.
                foreach (DictionaryEntry pair in map)
                    next[pair.Key] = Remap(pair.Value, copies);
                return next;
            case IList list:
                var copy = (IList)Activator.CreateInstance(list.GetType())!;
                foreach (var item in list)
                    copy.Add(Remap(item, copies));
                return copy;
            default:
                return value;
        }
    }
}
