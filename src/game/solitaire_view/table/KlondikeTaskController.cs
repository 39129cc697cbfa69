namespace Zanth;

/// <summary>
/// Shows the progress of a journey task on the card table: each target card hops, and all of them hop when the last one arrives. The steps
/// that follow run on fixed timers and do not wait for the animations.
/// </summary>
public sealed class KlondikeTaskController(KlondikeLogicalController logicalController) : ICanGetModel, ICanSendEvent
{
    internal const float HopSeconds = .85f;
    const float NextCheckDelaySeconds = 1,
        EndDelaySeconds = .1f;

    /// <summary>The sorting order of a hopping card, which is above all other cards on the table.</summary>
    const int HoppingOrder = 52;

    readonly KlondikeLogicalController mKlondikeLogicalController = logicalController;

    static PushMapDataQuery Journey => PushMapDataQuery.instance;
    static PushMapDataTaskController Task => PushMapDataTaskController.instance;

    /// <summary>Checks, after a card has landed, whether the move won the deal.</summary>
    public void MoveCardTaskCheck()
    {
        if (!this.GetModel<GameModel>().mGameCardsData.isVictory)
            return;
        if (Journey.CheckHasTaskLevel() && !Journey.IsCurTaskNeedFinishAllCard())
            this.SendEvent(new KlondikeGameVictoryEvent());
        else
            this.SendEvent(new KlondikeActiveAutoCollectionEvent());
    }

    /// <summary>Wins a level whose task the win streak's cards have done, once their hops would have ended.</summary>
    public void CheckTaskDoneWithoutMove()
    {
        if (Journey.CheckHasTaskLevel() && Journey.IsTaskDone())
            mKlondikeLogicalController.After(HopSeconds + NextCheckDelaySeconds, Task.CheckPushMapTaskSuccess);
    }

    /// <summary>Whether the card hops on this pile.</summary>
    public bool IsTaskRelatedCardNeedJump(GameCard card, PilesType pile) => Journey.CheckShakeCard(card.CardIndexId, pile);

    /// <returns>Whether the card hops.</returns>
    public bool CheckTaskSuccessAndRelatedCardJump(GameCard card, PilesType pile)
    {
        if (!Journey.CheckHasTaskLevel())
            return false;
        if (this.GetModel<PushMapActivityModel>().GetTargetType() == (int)PushMapTaskTargetType.ClearTableColumn && Journey.IsTaskDone())
            Task.CheckPushMapTaskSuccess();
        return CheckTaskRelatedCardJump(card, pile);
    }

    /// <returns>Whether the card hops.</returns>
    public bool CheckTaskRelatedCardJump(GameCard card, PilesType pile)
    {
        if (!IsTaskRelatedCardNeedJump(card, pile))
            return false;
        if (Journey.IsTaskDone())
            LastJump(card);
        else
            NormalJump(card);
        return true;
    }

    public void NormalJump(GameCard card)
    {
        Hop(card);
        mKlondikeLogicalController.After(HopSeconds + NextCheckDelaySeconds, Task.CheckPushMapTaskSuccess);
    }

    public void LastJump(GameCard card)
    {
        mKlondikeLogicalController.StartCoolDownOperation((int)((HopSeconds + HopSeconds + EndDelaySeconds) * 1000)); // The level is as good as won.
        Hop(card);
        mKlondikeLogicalController.After(
            HopSeconds,
            () => AllTargetCardDoJump(() => mKlondikeLogicalController.After(EndDelaySeconds, Task.CheckPushMapTaskSuccess))
        );
    }

    /// <param name="callback">Comes when they are down again.</param>
    public void AllTargetCardDoJump(Action callback)
    {
        var piles = mKlondikeLogicalController.klondikePileController;
        HopAll(piles.GetPileData(PilesType.Waste).upCards, PilesType.Waste);
        foreach (var table in Piles.Tables)
            HopAll(piles.GetPileData(table).upCards, table);
        foreach (var foundation in Piles.Foundations)
            HopAll(piles.GetPileData(foundation).upCards, foundation);
        mKlondikeLogicalController.After(HopSeconds, callback);
    }

    void HopAll(List<GameCard> cards, PilesType pile)
    {
        foreach (var card in cards)
        {
            if (!Journey.NeedShakePushMapTaskTargetCard(card.CardIndexId, pile))
                continue;
            card.IsHidden = false;
            card.SetSortingGroupIndex(HoppingOrder);
            Hop(card);
        }
    }

    void Hop(GameCard card) => mKlondikeLogicalController.klondikeCardController.JumpCardOrCardToken(card, null, forToken: false);
}
