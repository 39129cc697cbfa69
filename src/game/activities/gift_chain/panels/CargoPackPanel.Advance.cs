namespace Zanth.Cargo;

// This part shows a claim: the front node gives up its props and goes, the others move up, and the next one enters at the back.

partial class CargoPackPanel
{
    const float MoveGapSeconds = .2f;

    Routine? lastAdvance;

    /// <summary>Whether the front node is being claimed or the others are moving up.</summary>
    public bool IsAdvancing => lastAdvance is { IsOver: false } || cargoItems is [{ cargoItem.canClick: false }, ..];

    /// <param name="rewardData">The props that have just been granted.</param>
    /// <param name="newAddData">The node that enters at the back; null near the end of the chain.</param>
    public void OnGetReward(CargoItemData rewardData, CargoItemData? newAddData) =>
        lastAdvance = StartRoutine(OnPackRewardEnd(rewardData, newAddData));

    IEnumerator OnPackRewardEnd(CargoItemData rewardData, CargoItemData? newAddData)
    {
        // The new front node unlocks before the hindmost has arrived, so a quick player's next claim has to wait its turn.
        var previous = lastAdvance;
        if (previous is { IsOver: false })
            yield return Wait.For(() => previous.IsOver);

        var front = cargoItems[0].cargoItem;
        yield return front.PlayRewardAni(rewardData.propDict);
        yield return front.PlayDisAppearAni();
        RemoveFirstCargoItem();
        yield return PlayItemsMoveAni();
        var entering = newAddData == null ? null : CreateNewPackNode(newAddData);
        RefreshLinks();
        sheet.SizeTo(SizeForNodes, CloseUpSeconds).Ease(Ease.InOutSine);
        if (entering != null)
            yield return entering.PlayAppearAni();
    }

    void RemoveFirstCargoItem()
    {
        cargoItems[0].UnSpawn();
        cargoItems.RemoveAt(0);
    }

    IEnumerator PlayItemsMoveAni()
    {
        AudioKit.PlaySound(AudioRes.CARGO_CARSWOOSH, AssetBundleRes.CargoAb);
        for (int i = 0; i < cargoItems.Count; i++)
        {
            var item = cargoItems[i].cargoItem;
            item.Index = i;
            item.PlayMoveAni(posList[i].LocalPosition);
            yield return Wait.Seconds(MoveGapSeconds);
        }
    }
}
