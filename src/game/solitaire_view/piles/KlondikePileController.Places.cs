namespace Zanth;

// This part creates the placeholders of empty piles, the stock's hit box and its card count.

partial class KlondikePileController
{
    static readonly Vector2 cardSize = new(.957048f, 1.458645f);
    const float StockTargetDepth = -5,
        PlaceDepth = 1;

    readonly Dictionary<PilesType, SceneObject> allPileNameToPileBgMap = [];

    /// <summary>The piles by the names of their placeholders.</summary>
    readonly Dictionary<string, PilesType> mPileNameToPileTypeMap = [];
    Transform mAllGamePile = null!;
    SceneObject stockArrow = null!,
        mGameStockCardCount = null!;
    int stockCountOrder;
    Text text_cardsCount = null!;

    /// <summary>The hit box that takes the presses on the stock.</summary>
    public SceneObject ctn_stockRayTarget { get; private set; } = null!;

    void InitPileContainer()
    {
        mAllGamePile = CreateChild("AllPlaceHolder", Root);
        foreach (var pile in Enum.GetValues<PilesType>())
        {
            mAllPileContainer[pile] = CreateChild(pile.ToString(), Root);
            if (pile is not (PilesType.Unknown or PilesType.Waste))
                CreatePileHolderBg(pile);
        }
        RefreshPlaces();
        ctn_stockRayTarget = CreateChild(nameof(ctn_stockRayTarget), GetPileContainer(PilesType.Stock)).Object;
        ctn_stockRayTarget.Add<HitBox>();
        ctn_stockRayTarget.Add<Shortcut>().Keys = [new(Key.Space)];
        var stock = UIEventListener.Get(ctn_stockRayTarget);
        stock.onPointerDown = _ => OnPointerDownOnStock();
        stock.canPress = () => HasStockToTurn && !IsStockLocked && mKlondikeLogicalController.CanPlay;
    }

    bool IsStockLocked => mKlondikeLogicalController.klondikeGuideController.LocksStock;

    bool HasStockToTurn => GetPileData(PilesType.Stock).downCards.Count + GetPileData(PilesType.Waste).upCards.Count > 0;

    /// <summary>Takes the arrow off the stock's place when no card is left to turn over.</summary>
    internal void ShowStockArrow() => stockArrow.SetActive(HasStockToTurn);

    static Transform CreateChild(string name, Transform parent) =>
        new SceneObject(name, parent) { Layer = KlondikeConst.GAME_LAYER_INDEX }.Transform;

    void CreatePileHolderBg(PilesType pile)
    {
        var place = ResLoad_Zanth
            .InstanceZanth.GetAssetCache_Zanth_Zanth<SceneObject>(GameRes.GamePlaceHolder, AssetBundleRes.CommonAb)!
            .Instantiate(mAllGamePile);
        place.Name = "PlaceHolder_" + (int)pile;
        var ground = place.Transform.Child(0);
        ground.Child(0).Object.SetActive(pile.IsFoundation());
        ground.Child(1).Object.SetActive(pile == PilesType.Stock);
        if (pile == PilesType.Stock)
            stockArrow = ground.Child(1).Object;
        allPileNameToPileBgMap[pile] = place;
        mPileNameToPileTypeMap[place.Name] = pile;
    }

    /// <summary>Returns the pile whose placeholder has this name, or <see cref="PilesType.Unknown"/>.</summary>
    public PilesType GetPileTypeByString(string pileName) => mPileNameToPileTypeMap.GetValueOrDefault(pileName);

    void RefreshPlaces()
    {
        foreach (var (pile, place) in allPileNameToPileBgMap)
            place.Transform.LocalPosition = GameCardPosFunc.instance.GetCardPosByPileTypeAndCount(pile, 0, 0) with { Z = PlaceDepth };
    }

    /// <summary>Fades the places of the piles, and the stock's count.</summary>
    public void AllPlaceHolderFade(float targetAlpha, float fadeTime)
    {
        foreach (var place in allPileNameToPileBgMap.Values.Append(mGameStockCardCount))
            KlondikeCardController.SetCardAlpha(place, targetAlpha, fadeTime);
        Engine.Tweens.Kill(text_cardsCount);
        text_cardsCount.FadeTo(targetAlpha, fadeTime);
    }

    public void ChangePileShowState(bool show)
    {
        GameInstance.Instance.PlaceTable();
        RefreshPlaces();
        ChangStockNumShowState(show);
        mAllGamePile.Object.SetActive(show);
    }

    public void CopyPlaces(Transform parent) => mAllGamePile.Object.Instantiate(parent, keepWorld: true);

    // ---- the stock's card count ----

    /// <summary>The way from the middle of a card to the count on its lower edge.</summary>
    const float StockEdge = .73f;

    /// <summary>How far the count reaches below the card.</summary>
    const float StockCountBelow = .11f;

    /// <summary>The zoom from which the count keeps its size on the screen.</summary>
    const float LargestStockCount = 1.2f;

    void InitPileData()
    {
        foreach (var pile in Enum.GetValues<PilesType>())
            mCurGameAllPileData[pile] = new();
        mGameStockCardCount = ResLoad_Zanth
            .InstanceZanth.GetAssetCache_Zanth_Zanth<SceneObject>(GameRes.GameStockCardCount)!
            .Instantiate(Root);
        text_cardsCount = mGameStockCardCount.GetInChildren<Text>(inactive: true)!;
        stockCountOrder = mGameStockCardCount.Get<SortingGroup>()!.Order;
        RefreshStockCountText();
    }

    public void ChangStockNumShowState(bool show) =>
        mGameStockCardCount.SetActive(show && GetPileData(PilesType.Stock).downCards.Count > 0);

    /// <summary>Draws the count above a card that is raised to this order, or in its usual one.</summary>
    public void RaiseStockCount(int? cardOrder) => mGameStockCardCount.Get<SortingGroup>()!.Order = cardOrder + 1 ?? stockCountOrder;

    /// <param name="delay">Milliseconds until the count is refreshed.</param>
    public void DelayRefreshStockCountText(int delay) => mKlondikeLogicalController.After(delay / 1000f, RefreshStockCountText);

    void PlaceStock()
    {
        var place = GameCardPosFunc.instance.GetCardPosByPileTypeAndCount(PilesType.Stock, 0, 0);
        // The count grows less than the cards do in wide windows.
        float countScale = Math.Min(1, LargestStockCount / MainCameraAdapter.ZoomFor(Engine.Screen));
        mGameStockCardCount.Transform.LocalPosition = place - new Vector3(0, StockEdge, 0);
        mGameStockCardCount.Transform.LocalScale = new(countScale);
        // The count belongs to what is pressed, and to what the keyboard frames.
        float below = mGameStockCardCount.ActiveSelf ? StockCountBelow * countScale : 0;
        ctn_stockRayTarget.Get<HitBox>()!.Size = cardSize + new Vector2(0, below);
        ctn_stockRayTarget.Transform.LocalPosition = new(place.X, place.Y - below / 2, StockTargetDepth);
    }

    public void RefreshStockCountText()
    {
        ChangStockNumShowState(show: true);
        PlaceStock();
        text_cardsCount.Value = GetPileData(PilesType.Stock).downCards.Count.ToString();
    }
}
