using HostGameFramework.Runtime;

namespace Zanth;

// Moves that the player does not make: the magic wand's, quick play's, and those of the collecting cascade.

partial class GameDataController
{
    /// <param name="moveType">Whose wand it is.</param>
    public void UseMagicWand(MoveType moveType)
    {
        Records.StartCountingGameDuration();
        if (Game.mGameCardsData.isVictory || GameCardRuleFunc.instance.GetUseMagicWandData(Cards) is not { success: true } wand)
            return;
        Game.comboCount.Value = 0;
        var from = Cards[wand.fromPileType];
        var cards = wand.isUpCard ? from.upCards : from.downCards;
        var card = cards[wand.cardInFromPileIndex];
        cards.RemoveAt(wand.cardInFromPileIndex);
        card.faceUp = true;
        Cards[wand.targetPileType].upCards.Add(card);
        SaveGameCardsData();
        Game.ReCordKlondikeOperation(wand.fromPileType, wand.targetPileType, 1, moveType);
        this.SendEvent(new KlondikeUseMagicWandEvent(wand));
        CheckOpenPileCard(wand.fromPileType, withCollectToken: true, isAuto: false, byUseMagic: true);
        GameDataOperationController.instance.ClearOperationData();
        Records.AddMoveCount(1);
        Records.JudgeScoreChange(wand.fromPileType, wand.targetPileType);
        CheckActiveAutoCollection();
        ResetLevelComboCommand();
        Records.AddUseMagicCount();
        CheckVictory();
    }

    /// <summary>The cascade takes one card to its foundation. Nothing happens when it no longer lies where it was.</summary>
    /// <param name="moveDataFirst">The card's view has yet to fly.</param>
    public void AutoCollectionMoveCard(PilesType targetPile, PilesType fromPile, string cardId, bool moveDataFirst)
    {
        var from = Cards[fromPile];
        if (from.downCards.Concat(from.upCards).FirstOrDefault(card => card.cardId == cardId) is not { } card)
            return;
        from.TryRemoveByCardIndexId(card.cardIndexId);
        card.faceUp = true;
        Cards[targetPile].upCards.Add(card);
        if (moveDataFirst && targetPile.IsFoundation())
            CollectToken(card);
        CheckVictory();
        CheckOpenPileCard(fromPile, withCollectToken: false, isAuto: true, byUseMagic: false);
        GameDataOperationController.instance.ClearOperationData();
        Records.StartCountingGameDuration();
        Records.AddAutoCollectionMoveCount();
        Records.AddMoveCount(1);
        Records.JudgeScoreChange(fromPile, targetPile);
        SaveGameCardsData();
    }

    /// <summary>Whether quick play has a move now. When the rest can be collected, that takes over.</summary>
    /// <param name="withMove">Makes it.</param>
    public bool CheckCanQuickPlay(bool withMove)
    {
        if (
            Game.mGameCardsData.isVictory
            || Game.gameMode == GameMode.PushMap && this.GetModel<PushMapActivityModel>().IsTaskEnd.Value
            || !IsOn(SetType.QuickPlay)
        )
            return false;
        bool can = GameCardRuleFunc.instance.CanQuickPlay(Cards, out var from, out var to, out int card);
        if (CanCollectAll)
        {
            if (withMove)
                this.SendEvent(new KlondikeStartAutoCollectionEvent());
            return false;
        }
        if (!withMove || !can)
            return can;
        Records.AddQuickPlayCount();
        MoveCards(from, to, card, 1, addMoveCount: true, ignore: false);
        Game.isFlopOnce.Value = false;
        Game.ReCordKlondikeOperation(from, to, 1, MoveType.QuickPlay);
        return true;
    }

    /// <summary>Offers to collect the rest, unless quick play does so by itself.</summary>
    public void CheckActiveAutoCollection()
    {
        if (CanCollectAll && !IsOn(SetType.QuickPlay))
            this.SendEvent(new KlondikeActiveAutoCollectionEvent());
    }
}
