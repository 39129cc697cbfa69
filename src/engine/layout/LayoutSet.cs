namespace Pelvane;

/// <summary>Updates all layouts once a frame, after everything else has moved.</summary>
public sealed class LayoutSet
{
    // A text's width sets its row's, that sets the panel's, and that moves the line breaks, so layouts need a few rounds to settle.
    const int MaxRounds = 8;

    /// <param name="Seen">The hash of the layout's inputs when it was last arranged.</param>
    readonly record struct Entry(Component Owner, int Seen, bool Fresh);

    readonly List<Entry> all = [];

    internal void Join(Component layout) => all.Add(new(layout, 0, Fresh: true));

    internal void Leave(Component layout)
    {
        for (int i = all.Count - 1; i >= 0; i--)
            if (all[i].Owner == layout)
            {
                all.RemoveAt(i);
                return;
            }
    }

    internal void Step() => Settle(null);

    /// <summary>
    /// Lays out a subtree immediately, for callers that need its sizes now. Children that were moved by hand return to their places.
    /// </summary>
    public void Rebuild(SceneObject root)
    {
        for (int i = 0; i < all.Count; i++)
            if (all[i].Owner.Transform.IsBelow(root.Transform))
                all[i] = all[i] with { Fresh = true };
        Settle(root.Transform);
    }

    void Settle(Transform? root)
    {
        for (int round = 0; round < MaxRounds && Pass(root); round++) { }
    }

    /// <summary>Runs the changed layouts, inner ones first because they were enabled later. Returns whether any ran.</summary>
    bool Pass(Transform? root)
    {
        bool any = false;
        for (int i = all.Count - 1; i >= 0; i--)
        {
            var (owner, seen, fresh) = all[i];
            if (root != null && !owner.Transform.IsBelow(root) || !fresh && ((ILayout)owner).HashInputs() == seen)
                continue;
            Guard.Run(owner, nameof(ILayout.Arrange), static c => ((ILayout)c).Arrange());
            all[i] = new(owner, ((ILayout)owner).HashInputs(), Fresh: false);
            any = true;
        }
        return any;
    }
}
