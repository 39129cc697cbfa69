namespace Game.Table;

/// <summary>Helpers for the scene objects that are made from table rows.</summary>
public static class GameTools
{
    /// <summary>Destroys the children at once, because the bundle of their assets may be unloaded next.</summary>
    public static void DestroyChildren(Transform parent)
    {
        while (parent.ChildCount > 0)
            parent.Child(0).Object.DestroyNow();
    }

    /// <summary>Moves an object below a parent, to its origin and without a turn or scale of its own.</summary>
    [Unused]
    public static void SetParentNormal(Transform child, Transform parent)
    {
        child.SetParent(parent, keepWorld: false);
        child.LocalPosition = Vector3.Zero;
        child.LocalScale = Vector3.One;
        child.LocalRotation = Quaternion.Identity;
        if (child is RectTransform rect)
            rect.At = Vector2.Zero;
    }

    [Unused]
    public static void SetLeft(Transform transform) => Anchor(transform, new(0, 1), new(0, .5f));

    [Unused]
    public static void SetLeftTop(Transform transform) => Anchor(transform, new(0, 1), new(0, 1));

    [Unused]
    public static void SetTop(Transform transform) => Anchor(transform, new(.5f, 1), new(.5f, 1));

    static void Anchor(Transform transform, Vector2 anchors, Vector2 pivot)
    {
        if (transform is not RectTransform rect)
            return;
        rect.SetAnchors(anchors);
        rect.Pivot = pivot;
    }

    /// <summary>Returns the components of all descendants, inactive ones included, but not those of the parent itself.</summary>
    [Unused]
    public static List<T> GetComponentsInChildrens<T>(Transform parent)
        where T : Component => [.. parent.Children.SelectMany(static child => child.Object.GetAllInChildren<T>(inactive: true))];
}
