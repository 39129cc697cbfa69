namespace Pelvane;

/// <summary>Brings all layouts up to date, once a frame and after everything has moved.</summary>
public sealed class LayoutSet
{
    // A text's width decides its row's, that the panel's, and that again where lines break: a few rounds settle it.
    const int MaxRounds = 8;

    /// <param name="Seen">Its rule's inputs when it was last arranged.</param>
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

    /// <summary>Now, for callers that read sizes in the next line. What was moved away by hand comes back, too.</summary>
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

    /// <summary>Inner ones woke later and go first. True when something was arranged.</summary>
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
