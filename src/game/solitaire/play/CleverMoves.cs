namespace Zanth;

/// <summary>
/// Praises two pairs of moves: a card comes down from a foundation and cards follow onto it; a run is split and the card below it goes to a
/// foundation.
/// </summary>
sealed class CleverMoves : ICanGetModel, ICanSendEvent
{
    PilesType mWaitShowFeedBackContactPile,
        mWaitShowFeedBackCollectPile;

    GameModel Game => this.GetModel<GameModel>();

    /// <summary>Tells whether a move is the second of a clever pair.</summary>
    public void Check(PilesType from, PilesType to)
    {
        bool followed = to == mWaitShowFeedBackContactPile && from.IsTable(),
            collected = to.IsFoundation() && from == mWaitShowFeedBackCollectPile;
        mWaitShowFeedBackContactPile = mWaitShowFeedBackCollectPile = PilesType.Unknown;
        if (followed)
            Game.gameSingleLevelStatisticData.pickupincollection++;
        else if (collected)
            Game.gameSingleLevelStatisticData.placeincollection++;
        else
            return;
        Game.SaveSingleLevelStatisticData();
        this.SendEvent(new KlondikeMoveCardsFeedBackEvent());
        GameDataRecordController.Instance.AddFeedBackCount();
    }

    /// <summary>Remembers a move that could be the first of a clever pair.</summary>
    public void Arm(PilesType from, PilesType to, bool cardsStay)
    {
        if (from.IsFoundation())
            mWaitShowFeedBackContactPile = to;
        else if (from.IsTable() && to.IsTable() && cardsStay)
            mWaitShowFeedBackCollectPile = from;
    }
}
