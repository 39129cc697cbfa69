namespace Pelvane;

/// <summary>Brings all layouts up to date, once a frame and after everything has moved.</summary>
public sealed class LayoutSet
{
    // A text's width decides its row's, that the panel's, and that again where lines break: a few rounds settle it.
    const int MostRounds = 8;

    sealed class Entry(Component layout)
    {
        public readonly Component Owner = layout;
        public readonly ILayout Layout = (ILayout)layout;
        public int Seen;
        public bool Fresh = true;
    }

    readonly List<Entry> all = [];

    internal void Join(Component layout) => all.Add(new(layout));
    internal void Leave(Component layout) => all.RemoveAll(e => e.Owner == layout);

    internal void Step() => Settle(null);

    /// <summary>Now, for callers that read sizes in the next line. What was moved away by hand comes back, too.</summary>
    public void Rebuild(SceneObject root)
    {
        foreach (var e in all) e.Fresh |= e.Owner.Transform.IsBelow(root.Transform);
        Settle(root.Transform);
    }

    void Settle(Transform? root)
    {
        for (int round = 0; round < MostRounds && Pass(root); round++) { }
    }

    /// <summary>Inner ones woke later and go first. True when something was arranged.</summary>
    bool Pass(Transform? root)
    {
        bool any = false;
        for (int i = all.Count - 1; i >= 0; i--)
        {
            var e = all[i];
            if (root != null && !e.Owner.Transform.IsBelow(root) || !e.Fresh && e.Layout.Sign() == e.Seen) continue;
            Guard.Run(e.Owner, nameof(ILayout.Arrange), static c => ((ILayout)c).Arrange());
            (e.Fresh, e.Seen) = (false, e.Layout.Sign());
            any = true;
        }
        return any;
    }
}
