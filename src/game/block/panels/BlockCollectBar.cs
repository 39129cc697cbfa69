namespace Zanth.Block;

/// <summary>Shows how many gems of each type are still needed.</summary>
public sealed class BlockCollectBar : Component
{
    /// <summary>The parent of the items.</summary>
    public GridLayout content = null!;

    /// <summary>The height that the gems share in a wide window, where they stand below each other. Without it, they keep their size.</summary>
    public float wideHeight;
    const float GreatestScale = 1.15f;

    readonly Dictionary<BlockCollectType, BlockCollectItem> _blockCollectItems = [];

    public IReadOnlyDictionary<BlockCollectType, BlockCollectItem> BlockCollectItems => _blockCollectItems;

    /// <summary>Whether any item still shows a count.</summary>
    public bool NeedsGems => _blockCollectItems.Values.Any(static item => item.CurCount > 0);

    /// <param name="collectionInfo">The gems still needed, by gem type.</param>
    public void InitBlockCollectBar(Dictionary<int, int> collectionInfo)
    {
        foreach (var item in _blockCollectItems.Values)
            item.Object.DestroyNow();
        _blockCollectItems.Clear();
        foreach (var (gem, count) in collectionInfo.OrderBy(static entry => entry.Key))
            CreateCollectItem((BlockCollectType)gem, count);
        content.Spacing = new(Math.Min(80, 140 - 20 * _blockCollectItems.Count), 0);
        FitContent();
    }

    protected override void OnScreenResize() => FitContent();

    void FitContent()
    {
        if (wideHeight > 0)
            content.Transform.LocalScale = new(
                Engine.Screen.IsWide ? Math.Min(GreatestScale, wideHeight / (content.Cell.Y * _blockCollectItems.Count)) : 1
            );
    }

    void CreateCollectItem(BlockCollectType collectType, int count)
    {
        var item = BlockAssets.Template(BlockAssets.CollectItemTemplate).Instantiate(content.Transform).Get<BlockCollectItem>()!;
        item.InitBlockItem(collectType, count);
        _blockCollectItems[collectType] = item;
    }

    /// <summary>Lowers the count of a gem type by some arriving gems.</summary>
    public void RefreshCollectItem(BlockCollectType collectType, int count) =>
        _blockCollectItems.GetValueOrDefault(collectType)?.RefreshCollectText(count);

    /// <summary>Turns the layout off, so that the items can be moved.</summary>
    public void SetHorizontalLayoutGroup(bool enable) => content.Enabled = enable;
}
