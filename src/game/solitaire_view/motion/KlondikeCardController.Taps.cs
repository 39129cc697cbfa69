namespace Zanth;

partial class KlondikeCardController
{
    const float ShakeStepSeconds = .03f;

    static readonly float[] shakes = [-.1f, 0, .1f, 0, -.1f, 0, .1f, 0];

    /// <summary>Plays a tapped card to a pile that accepts it, or shakes it and the cards on top of it.</summary>
    public void OnKlondikeClickCardsEvent(KlondikeClickCardsEventArgs e)
    {
        var card = e.gameCard;
        var from = card.CurBelongPileType;
        GameDataRecordController.Instance.StartCountingGameDuration();
        int index = IndexAmongUp(card);
        // Only a column gives several cards at once. On a foundation, the next card may still be on its way to the tapped one.
        if (index < 0 || !from.IsTable() && index != Cards[from].GetUpCount() - 1)
            return;

        if (GameCardRuleFunc.instance.EasyClickHint(Cards, from, index, card.GetCardData(), out _) is { } move)
        {
            Game.gameSingleLevelStatisticData.rightClickCount++;
            GameDataController.instance.CheckMoveCardsComboCommand(from, move.targetPile, move.moveCount);
            GameDataController.instance.MoveCards(move, isPlayerMove: true);
            Game.ReCordKlondikeOperation(from, move.targetPile, move.moveCount, MoveType.ClickCard);
            mKlondikeLogicalController.klondikeHintController.ResetLoopCheckAutoHint(isVisibleOperation: true);
            mKlondikeLogicalController.klondikeHintController.ResetLoopCheckClickHintCd();
            return;
        }
        Game.gameSingleLevelStatisticData.MisClickCnt++;
        Game.SaveSingleLevelStatisticData();
        var run = Views.GetPileData(from).upCards;
        for (int i = index; i < run.Count; i++)
            ShakeCard(run[i]);
        AudioKit.PlaySound(AudioRes.CARD_SHAKE);
    }

    /// <summary>Returns the card's index among its pile's face-up cards in the running game, or -1.</summary>
    static int IndexAmongUp(GameCard card) =>
        card.CurBelongPileType == PilesType.Stock
            ? -1
            : GameDataQueryController.instance.GetCardInUpCardsIndexByCardId(card.CurBelongPileType, card.GetCardData().cardId);

    public void ShakeCard(GameCard card)
    {
        if (!card.IsOnTable)
            return;
        card.ShakeTween?.Complete();
        var shake = Engine.Tweens.Sequence(card.ctn_view);
        foreach (float x in shakes)
            shake.Append(card.ctn_view.LocalMoveXTo(x, ShakeStepSeconds));
        card.ShakeTween = shake;
    }
}
