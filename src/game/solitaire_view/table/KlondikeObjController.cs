/*
 * Keeps the registry of the card views on the table and recycles their scene objects. A new card
 * is entered in a list and in two maps, by card id and by scene object, which are filled and
 * cleared together. Registering also connects the card's pointer listener to the piles.
 * ClearAllCard recycles the cards, empties the registry and then the piles. The static methods
 * lend out and take back the scene objects, and the effects use the same way back into the pool.
 */
namespace Zanth;

/// <summary>Creates and holds the card views of the deal. Their scene objects are pooled, one for each card id.</summary>
public sealed partial class KlondikeObjController
{
    readonly KlondikeLogicalController mKlondikeLogicalController;
    readonly Transform mKlondikeCollectEffectLayer;
    readonly List<GameCard> mAllGameCards = [];
    readonly Dictionary<string, GameCard> mCardIdToGameCardMap = [];
    readonly Dictionary<SceneObject, GameCard> mCardObjToGameCardMap = [];

    /// <summary>
    /// The logical controller creates this object first, so its other controllers are still null
    /// here. Only the game root may be used; the pile controller is read later, when a card is
    /// registered.
    /// </summary>
    internal KlondikeObjController(KlondikeLogicalController logicalController)
    {
        mKlondikeLogicalController = logicalController;
        mKlondikeCollectEffectLayer = new SceneObject("GameCollectEffectLayer", logicalController.GetGameRoot().Transform)
        {
            Layer = KlondikeConst.GAME_LAYER_INDEX,
        }.Transform;
        mKlondikeCollectEffectLayer.LocalPosition = new(0, 0, 1);
    }

    // ---- cards ----

    /// <summary>Creates the face-down view of a card of the running deal.</summary>
    public GameCard CreateOnGameCard(string cardId) =>
        CreateOnGameCard(
            new CardData(cardId)
            {
                faceUp = false,
                token = GameDataDealController.instance.AllCardData.TryGetValue(cardId, out var record) ? record.token : -1,
            }
        );

    /// <summary>Creates a card view with its own copy of the card's data.</summary>
    public GameCard CreateOnGameCard(CardData cardData)
    {
        // Turning this view's data face up leaves the caller's data as it was. A field added to
        // CardData has to be copied here too if views need it.
        var card = new GameCard(new CardData(cardData.cardId) { faceUp = cardData.faceUp, token = cardData.token });
        TryRecordGameCard(card);
        return card;
    }

    /// <summary>Adds a card view to the registry, once.</summary>
    public void TryRecordGameCard(GameCard gameCard)
    {
        // The scene object decides what counts as known. A second view with the same card id would
        // be listed as well, and the id map would then find the newer one.
        if (!mCardObjToGameCardMap.TryAdd(gameCard.CardView, gameCard))
            return;
        mAllGameCards.Add(gameCard);
        mCardIdToGameCardMap[gameCard.GetCardData().cardId] = gameCard;
        var piles = mKlondikeLogicalController.klondikePileController;
        var pointer = UIEventListener.Get(gameCard.CardView);
        // Both callbacks look up the pile when they are called, so they stay right after the card
        // has moved. They are assigned, not added, so those of an earlier card on a reused view
        // are replaced.
        pointer.farthestMoved = () =>
            gameCard.CurBelongPileType.IsTable() ? piles.GetTargetBottomUpCard(gameCard.CurBelongPileType)?.CardView : null;
        pointer.neighbour = way => piles.GetCardInNextColumn(gameCard, way.X)?.CardView;
    }

    /// <summary>
    /// This is the live list, not a copy. Creating or clearing cards while looping over it throws.
    /// </summary>
    public IReadOnlyList<GameCard> GetAllCurCards() => mAllGameCards;

    [Unused]
    public GameCard? GetCurGameCardsByIndex(int index) => mAllGameCards.ElementAtOrDefault(index);

    public GameCard? GetCurGameCardByCardId(string cardId) => mCardIdToGameCardMap.GetValueOrDefault(cardId);

    public GameCard? GetCurGameCardsByCardObj(SceneObject cardObj) => mCardObjToGameCardMap.GetValueOrDefault(cardObj);

    /// <summary>Returns all card views to the pool and empties the piles.</summary>
    public void ClearAllCard()
    {
        // OnRecycled must not register or clear cards, since the list is being walked.
        foreach (var card in mAllGameCards)
            card.OnRecycled();
        mAllGameCards.Clear();
        mCardIdToGameCardMap.Clear();
        mCardObjToGameCardMap.Clear();
        mKlondikeLogicalController.klondikePileController.ClearPilesData();
    }

    /// <summary>
    /// Reaches only registered cards, not the views lying in the pool.
    /// </summary>
    public void RefreshCardTheme()
    {
        RefreshAllCardBack();
        RefreshAllCardFace();
    }

    public void RefreshAllCardBack() => mAllGameCards.ForEach(static card => card.RefreshBack());

    public void RefreshAllCardFace() => mAllGameCards.ForEach(static card => card.RefreshFace());

    // ---- the object pool ----

    /// <summary>Takes the scene object of a card from the pool, or creates it.</summary>
    public static SceneObject GetOneGameCardView(string cardId)
    {
        string key = GameSimplePoolCode.GAME_CARD_VIEW_CACHE_PRE + cardId;
        var parent = GameInstance.Instance.Transform;
        // A view destroyed while pooled is passed over and a new one is made.
        if (GameSimplePool.instance.GetItem(key) is SceneObject { Destroyed: false } view)
            view.Transform.SetParent(parent, keepWorld: false);
        else
        {
            view = ResLoad_Zanth.InstanceZanth.GetAssetCache_Zanth_Zanth<SceneObject>(GameCard.CardTemplate)!.Instantiate(parent);
            // The name is the pool key, by which CacheOneGameCardView files the view again.
            // Renaming a view would keep it from being found for its card.
            view.Name = key;
        }
        // A reused view may still be scaled, turned or inactive from its last use. The position is
        // not reset, so the caller has to place it.
        view.Transform.LocalScale = GameCard.CardDefaultScale;
        view.Transform.LocalRotation = Quaternion.Identity;
        view.SetActive(true);
        return view;
    }

    public static void CacheOneGameCardView(SceneObject cardView)
    {
        // Tweens are ended first, so that none goes on moving a view that is pooled or already
        // lent out again.
        Engine.Tweens.KillBelow(cardView);
        Cache(cardView, cardView.Name, cardView);
    }

    /// <summary>
    /// The item is what GetItem later returns, and shown is the object that is parked and hidden.
    /// For a card they are the same; for an effect the item is its component.
    /// </summary>
    static void Cache(SceneObject shown, string poolKey, object item)
    {
        GameSimplePool.instance.CacheItem(poolKey, item);
        shown.Transform.SetParent(UIKit.Root.ObjectPool.Transform, keepWorld: false);
        shown.SetActive(false);
    }
}
