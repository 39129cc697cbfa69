namespace Zanth.Common;

static class RewardRows
{
    const int LongestRow = 4;

    /// <summary>Five items and more take two rows, the second one from its end.</summary>
    /// <param name="items">They all stand in the first row.</param>
    /// <param name="roomFor">With more items than this in a row, the rows shrink.</param>
    public static void Arrange(Transform first, Transform second, IReadOnlyList<SceneObject> items, float roomFor = LongestRow)
    {
        int count = items.Count,
            kept = count switch
            {
                5 => 2,
                6 or 7 => 3,
                _ => Math.Min(count, LongestRow),
            };
        second.Object.SetActive(count > kept);
        first.LocalScale = second.LocalScale = new(MathF.Min(1, roomFor / Math.Max(kept, count - kept)));
        for (int i = count - 1; i >= kept; i--)
            items[i].Transform.SetParent(second);
    }
}
