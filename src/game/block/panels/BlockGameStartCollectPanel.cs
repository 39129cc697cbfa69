/*
 * Opens with a gem bar of its own, whose items appear one after another and then fly to the
 * matching items above the board. OnOpen hides the numbers of those targets, and Fly shows each
 * again when its gem lands. Announce runs the steps in order and closes the dialog after the last
 * landing.
 */
namespace Zanth.Block;

/// <param name="collectItems">The items of the gem bar above the board.</param>
/// <param name="collectInfo">The gems needed, by gem type.</param>
public sealed record BlockGameStartCollectPanelData(
    IReadOnlyDictionary<BlockCollectType, BlockCollectItem> collectItems,
    Dictionary<int, int> collectInfo
) : IUIData;

/// <summary>Announces the gems of a gem level, and flies them to the gem bar.</summary>
public sealed class BlockGameStartCollectPanel : UIPanel
{
    const float RestSeconds = .5f,
        AppearSeconds = .1f,
        GapSeconds = .05f,
        FlightSeconds = .3f;

    public BlockCollectBar blockCollectBar = null!;

    /// <summary>Everything but the gems.</summary>
    public CanvasGroup canvasGroup = null!;

    protected override void OnOpen(IUIData? uiData)
    {
        var data = (BlockGameStartCollectPanelData)uiData!;
        foreach (var target in data.collectItems.Values)
        {
            target.HideCollectText();
            target.SetTextScale(0);
        }
        // Both bars must hold the same gem types, since Announce looks up a target for each item
        // shown here.
        blockCollectBar.InitBlockCollectBar(data.collectInfo);
        foreach (var item in blockCollectBar.BlockCollectItems.Values)
        {
            item.Transform.LocalScale = new(.8f);
            item.SetItemAlpha(0);
        }
        StartRoutine(Announce(data.collectItems));
    }

    protected override void OnClose()
    {
        base.OnClose();
        StopRoutines();
    }

    /// <summary>Flights aim at points of the old screen, so they end at once.</summary>
    protected override void OnScreenResize()
    {
        // The opening animation scales the same transforms, so a resize during it also brings the
        // items to full size at once.
        foreach (var item in blockCollectBar.BlockCollectItems.Values)
            Engine.Tweens.Kill(item.Transform, complete: true);
    }

    IEnumerator Announce(IReadOnlyDictionary<BlockCollectType, BlockCollectItem> targets)
    {
        AudioKit.PlaySound(AudioRes.BLOCK_SCORE_SHOW);
        yield return Wait.Seconds(RestSeconds);
        yield return PlayOpenAnimation();
        yield return Wait.Seconds(RestSeconds);

        // The layout goes off only after the items have appeared in their places. Fly changes
        // their order and position, which an active layout would work against.
        blockCollectBar.SetHorizontalLayoutGroup(enable: false);
        // The fade starts after 0.3 seconds, about when the first gem lands.
        canvasGroup.FadeTo(0, GapSeconds).Delay(FlightSeconds);
        List<Routine> flights = [];
        foreach (var (gem, item) in blockCollectBar.BlockCollectItems)
        {
            // Flights overlap: three gems leave at about 0, 0.05 and 0.1 seconds, and the last
            // lands at about 0.4.
            flights.Add(StartRoutine(Fly(item, targets[gem])));
            yield return Wait.Seconds(GapSeconds);
        }
        // Closing stops the routines, so closing before the last landing would leave a target's
        // number hidden at scale 0. With no gems the condition holds at once.
        yield return Wait.For(() => flights.TrueForAll(static flight => flight.IsOver));
        CloseSelf();
    }

    IEnumerator PlayOpenAnimation()
    {
        foreach (var item in blockCollectBar.BlockCollectItems.Values)
        {
            item.Transform.ScaleTo(1, AppearSeconds);
            item.FadeIn(AppearSeconds);
            AudioKit.PlaySound(AudioRes.BLOCK_GEM_APPEAR);
            // The gap is half the appearing time, so each gem starts while the one before is still
            // growing.
            yield return Wait.Seconds(GapSeconds);
        }
    }

    static IEnumerator Fly(BlockCollectItem item, BlockCollectItem target)
    {
        item.Transform.SetLast();
        item.HideCollectText();
        bool swingsLeft = item.Transform.Position.X < Engine.Screen.Width / 2;
        yield return BlockUtils.FlyGem(item.Transform, target.Transform.Position, swingsLeft, FlightSeconds);
        item.Object.SetActive(false);
        // The number is shown while its scale is still 0, and the text bounce below then grows it
        // to 1. A target with a count of 0 keeps its number hidden.
        target.ShowCollectText();
        target.PlayIconBounceScaleAni();
        target.PlayTextBounceScaleAni();
        target.PlayCollectItemStartEffect();
        AudioKit.PlaySound(AudioRes.BLOCK_GEM_GET);
    }
}
