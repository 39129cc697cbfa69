using Log = GameFramework.Runtime.Kits.LogKit.Log;

namespace GameFramework.Runtime.Kits.UIKit;

/// <summary>Blocks all pointer input until it is released, its owner is destroyed or it times out.</summary>
public sealed class ClickBlock
{
    readonly ClickBlocks all;
    internal readonly EngineObject Owner;
    internal readonly double End;

    /// <summary>Whether a click on what is in sight counts when the block ends.</summary>
    internal readonly bool KeepsClick;

    internal ClickBlock(ClickBlocks all, EngineObject owner, double end, bool keepsClick) =>
        (this.all, Owner, End, KeepsClick) = (all, owner, end, keepsClick);

    /// <summary>Ends the block. Releasing it again does nothing.</summary>
    public void Release() => all.Remove(this);
}

/// <summary>
/// Holds the blocks that have an owner, and counts those that have none. A forgotten block cannot lock the game: it times out and logs a warning.
/// </summary>
sealed class ClickBlocks(Action changed)
{
    readonly List<ClickBlock> owned = [];
    int counted;

    public int Count => owned.Count + counted;
    public bool KeepClicks => counted == 0 && owned.TrueForAll(static b => b.KeepsClick);

    public ClickBlock Add(EngineObject owner, float longest, bool keepsClick)
    {
        var block = new ClickBlock(this, owner, Engine.Clock.UnscaledTime + longest, keepsClick);
        owned.Add(block);
        NotifyChanged();
        return block;
    }

    public void Remove(ClickBlock block)
    {
        if (owned.Remove(block))
            NotifyChanged();
    }

    public void ChangeCounted(int delta)
    {
        counted = Math.Max(0, counted + delta);
        NotifyChanged();
    }

    public void Check()
    {
        foreach (var block in owned.ToArray())
            if (block.Owner.Destroyed)
                Remove(block);
            else if (Engine.Clock.UnscaledTime >= block.End)
            {
                Log.W($"The screen was blocked for too long by {block.Owner}; it can be touched again");
                Remove(block);
            }
    }

    void NotifyChanged()
    {
        Log.I($"BlockClickCount: {Count}");
        changed();
    }
}
