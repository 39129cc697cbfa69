/*
 * Turns each cleared gem that the bar counts into a routine of its own, so several are in the air
 * at once. A flight copies its icon from the bar's item, pops up over its cell, rests, and moves
 * to the goal panel for the way to that icon. The bar is refreshed on landing, not at the start.
 */
namespace Zanth.Block;

// This part flies cleared gems to the gem bar.
partial class BlockPanel
{
    /// <summary>
    /// One gem takes 1/6 + 7/30 + 5/12, about 0.82 seconds, while the next starts after 0.07, so
    /// around twelve can overlap.
    /// </summary>
    const float GemGapSeconds = 1 / 15f,
        GemPopSeconds = 1 / 6f,
        GemRestSeconds = 7 / 30f,
        GemFlightSeconds = 5 / 12f;

    /// <summary>Starts the flights one after another, and ends when the last has started.</summary>
    public IEnumerator PlayCollectItemAni(BlockTaskData data, BlockCollectBar bar)
    {
        foreach (var (cell, gem) in data.blockCollectTypes)
        {
            if (!bar.BlockCollectItems.ContainsKey(gem))
                continue;
            if (bar.NeedsGems)
                AudioKit.PlaySound(AudioRes.BLOCK_GEM_APPEAR);
            StartRoutine(FlyGem(cell, gem, bar, data.addNum));
            yield return Wait.Seconds(GemGapSeconds);
        }
    }

    IEnumerator FlyGem(Vector2Int cell, BlockCollectType gem, BlockCollectBar bar, int count)
    {
        var item = bar.BlockCollectItems[gem];
        var flight = blockPlace
            .Spawn(PrefabRes_Zanth.BLOCK_COLLECT_ITEM, effectLayer, blockPlace.WorldPositionOf(cell.X, cell.Y))
            .Transform;
        foreach (var image in flight.Object.GetAllInChildren<Image>())
            image.Sprite = item.collectIcon.Sprite;
        var shadow = flight.Find("shadow")!;
        Engine.Tweens.Sequence(shadow).Append(shadow.ScaleTo(1.4f, GemPopSeconds / 2)).Append(shadow.ScaleTo(1, GemPopSeconds / 2));
        yield return flight.ScaleTo(1.3f, GemPopSeconds).Ease(Ease.OutBackBy(10));
        yield return Wait.Seconds(GemRestSeconds);

        flight.SetParent(UIKit.GetPanel(PrefabRes_Zanth.BLOCK_GAME_TARGET_PANEL)!.Transform);
        flight.ScaleTo(1, GemFlightSeconds);
        bool swingsLeft = cell.X < BlockGameDef.widthBlockCount / 2;
        yield return BlockUtils.FlyGem(flight, item.collectIcon.Transform.Position, swingsLeft, GemFlightSeconds);

        flight.Object.SetActive(false);
        // Asked anew, since gems that landed during this flight may have changed the answer.
        if (bar.NeedsGems)
            AudioKit.PlaySound(AudioRes.BLOCK_GEM_GET);
        item.SetTextScale(.5f);
        item.PlayTextBounceScaleAni();
        item.PlayIconBounceScaleAni();
        item.PlayCollectEffect();
        // Each flight passes the same count, so three gems of one type refresh their item three
        // times.
        bar.RefreshCollectItem(gem, count);
    }
}
