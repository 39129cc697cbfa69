using Log = GameFramework.Runtime.Kits.LogKit.Log;

namespace GameFramework.Runtime.Kits.UIKit;

/// <summary>Blocks all pointer input until it is released, its owner is destroyed or it times out.</summary>
public sealed class ClickBlock
{
    readonly ClickBlocks all;
    internal readonly EngineObject? Owner;
    internal readonly double End;

    /// <summary>Whether a click on what is in sight counts when the block ends.</summary>
    internal readonly bool KeepsClick;

    /// <summary>Whether a click that comes only now does so, too.</summary>
    internal readonly bool TakesClick;

    /// <summary>Whether a coroutine is already scheduled to release this block.</summary>
    internal bool IsTimed;

    /// <summary>Whether a release that may have been meant for this block was booked to an expired one.</summary>
    internal bool MayHaveLostRelease;

    internal ClickBlock(ClickBlocks all, EngineObject? owner, double end, bool keepsClick, bool takesClick)
    {
        KeepsClick = keepsClick;
        TakesClick = keepsClick && takesClick;
        this.all = all;
        Owner = owner;
        End = end;
    }

    /// <summary>Ends the block. Releasing it again does nothing.</summary>
    public void Release() => all.Remove(this);
}

/// <summary>Holds the active input blocks. A forgotten block cannot lock the game: it times out and logs a warning.</summary>
sealed class ClickBlocks(Action changed)
{
    readonly List<ClickBlock> all = [];

    /// <summary>How many counted blocks have expired while their callers have yet to release them.</summary>
    int lateReleases;

    public int Count => all.Count;
    public bool KeepClicks => all.TrueForAll(static b => b.KeepsClick);
    public bool TakeClicks => all.TrueForAll(static b => b.TakesClick);

    public ClickBlock Add(EngineObject? owner, float longest, bool keepsClick = false, bool takesClick = true)
    {
        var block = new ClickBlock(this, owner, Engine.Clock.UnscaledTime + longest, keepsClick, takesClick);
        all.Add(block);
        NotifyChanged();
        return block;
    }

    public void Remove(ClickBlock? block)
    {
        if (block != null && all.Remove(block))
            NotifyChanged();
    }

    /// <summary>The newest block without an owner, preferably one whose release is not scheduled yet.</summary>
    public ClickBlock? Counted =>
        all.FindLast(static b => b is { Owner: null, IsTimed: false }) ?? all.FindLast(static b => b.Owner == null);

    /// <summary>Releases one counted block. The late release of an expired block must not end the block of another caller.</summary>
    public void ReleaseCounted()
    {
        if (lateReleases == 0)
        {
            Remove(Counted);
            return;
        }
        lateReleases--;
        // If the expired block was forgotten for good, this release was the newest block's own. That block then expires without
        // expecting another, or one forgotten release would make every later block last until its limit.
        if (Counted is { } newest)
            newest.MayHaveLostRelease = true;
    }

    public void Check()
    {
        for (int i = all.Count - 1; i >= 0; i--)
        {
            var block = all[i];
            if (block.Owner is { Destroyed: true })
                Remove(block);
            else if (Engine.Clock.UnscaledTime >= block.End)
            {
                Log.W($"The screen was blocked for too long{(block.Owner == null ? "" : $" by {block.Owner}")}; it can be touched again");
                if (block is { Owner: null, IsTimed: false, MayHaveLostRelease: false })
                    lateReleases++;
                Remove(block);
            }
        }
    }

    void NotifyChanged()
    {
        Log.I($"BlockClickCount: {Count}");
        changed();
    }
}
