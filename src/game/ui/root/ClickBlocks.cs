using Log = GameFramework.Runtime.Kits.LogKit.Log;

namespace GameFramework.Runtime.Kits.UIKit;

/// <summary>Keeps the whole screen from being touched, until it is released, its owner is gone or its time is over.</summary>
public sealed class ClickBlock
{
    readonly ClickBlocks all;
    internal readonly Thing? Owner;
    internal readonly double End;

    /// <summary>Somebody has seen to its release.</summary>
    internal bool IsTimed;

    /// <summary>Whether a release that may have been meant for this block was booked to an expired one.</summary>
    internal bool MayHaveLostRelease;

    internal ClickBlock(ClickBlocks all, Thing? owner, double end) => (this.all, Owner, End) = (all, owner, end);

    /// <summary>A second release does nothing.</summary>
    public void Release() => all.Remove(this);
}

/// <summary>The blocks in force. Whoever forgets one cannot lock the game: it ends by itself, and the log tells.</summary>
sealed class ClickBlocks(Action changed)
{
    readonly List<ClickBlock> all = [];

    /// <summary>How many counted blocks have expired while their callers have yet to release them.</summary>
    int lateReleases;

    public int Count => all.Count;

    public ClickBlock Add(Thing? owner, float longest)
    {
        var block = new ClickBlock(this, owner, Engine.Clock.UnscaledTime + longest);
        all.Add(block);
        Tell();
        return block;
    }

    public void Remove(ClickBlock? block)
    {
        if (block != null && all.Remove(block))
            Tell();
    }

    /// <summary>The newest of those that are only counted, and rather one that would not end without the caller.</summary>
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

    void Tell()
    {
        Log.I($"BlockClickCount: {Count}");
        changed();
    }
}
