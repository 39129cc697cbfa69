namespace Zanth;

/// <summary>Animates the cards on the table: moves, flips, hops and dragging.</summary>
public sealed partial class KlondikeCardController : ICanGetModel, ICanSendEvent
{
    readonly KlondikeLogicalController mKlondikeLogicalController;
    readonly Transform lowLayer,
        highLayer;

    internal KlondikeCardController(KlondikeLogicalController logicalController)
    {
        mKlondikeLogicalController = logicalController;
        lowLayer = CreateCardMoveLayer(0);
        highLayer = CreateCardMoveLayer(2);
    }

    /// <summary>The parent of flying cards and hint ghosts. Its children are drawn above all piles.</summary>
    public Transform AniRootTrans => lowLayer;

    Transform CreateCardMoveLayer(int index)
    {
        var layer = new SceneObject("CardMoveLayer" + index, mKlondikeLogicalController.GetGameRoot().Transform)
        {
            Layer = KlondikeConst.GAME_LAYER_INDEX,
        };
        var group = layer.Add<SortingGroup>();
        group.SortingLayer = "Card";
        group.Order = index * 20 + 100;
        return layer.Transform;
    }

    /// <summary>Fades all sprites of a card, or of an empty place, and keeps their tint.</summary>
    public static void SetCardAlpha(SceneObject cardView, float alpha, float seconds)
    {
        foreach (var part in cardView.GetAllInChildren<SpriteRenderer>(inactive: true))
        {
            Engine.Tweens.Kill(part);
            part.FadeTo(alpha, seconds);
        }
    }

    GameModel Game => this.GetModel<GameModel>();
    Dictionary<PilesType, PileCardData> Cards => Game.mGameCardsData.cardsData;
    KlondikePileController Views => mKlondikeLogicalController.klondikePileController;

    /// <summary>Stops all drags and animations when the table is cleared.</summary>
    public void Reset()
    {
        ClearDragData();
        RemoveAllDelayMove();
        StopAllCardMoveTween();
        allCardToTweenMap.Clear();
        CancelCelebration();
        mSoundIndex = 0;
        skipsSound = false;
    }
}
