namespace Zanth.Common;

static class RewardRows
{
    const int LongestRow = 4;

    /// <summary>Spreads five or more items over two rows. The second row is filled in reverse order.</summary>
    /// <param name="items">The items, which must all start in the first row.</param>
    /// <param name="roomFor">The rows are scaled down when one holds more items than this.</param>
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
