namespace Zanth.Common;

/// <summary>
/// Shows a hidden picture, as the table's background or in the view panel. On the table it also plays each step: it takes a layer off, or
/// lets the player search. Layers are the children named "cloth_N", and hidden items those named "ctn_hidden_N".
/// </summary>
public sealed partial class StripBg : Component, ICanGetModel, ICanSendEvent
{
    public const float FadeSeconds = .5f;

    public CanvasGroup canvasGroup = null!;

    /// <summary>The parent of the bare picture and its layers.</summary>
    public RectTransform content = null!;

    /// <summary>The veil darkens the picture while cards lie on it, so that they are the brightest thing in view.</summary>
    public CanvasGroup veil = null!;

    /// <summary>The veil over everything, and a second one behind the cards alone while the picture stands beside them.</summary>
    public Image veilAround = null!,
        veilBehindCards = null!;

    public StripMagnifier img_normalMagnifierMask = null!,
        img_plusMagnifierMask = null!;
    public RectTransform lens = null!,
        img_scanLightMask = null!;

    /// <summary>The backdrop and its hint, which show until a new magnifier is first dragged.</summary>
    public SceneObject img_magnifierBg = null!;

    const float VeilAlpha = .44f,
        VeilAlphaBesideCards = .2f,
        VeilEdge = 330;

    StripConfigData stripConfigData = null!;
    PictureSearch search = null!;
    bool isTable;

    /// <param name="adaptSize">The size of the area that the picture stands in.</param>
    /// <param name="forBg">Whether this is the table's background, which shows and follows the running deal.</param>
    public void Init(string stripId, Vector2 adaptSize, bool forBg)
    {
        stripConfigData = StripFunc.instance.GetStripConfigData(stripId);
        search = new(this, stripConfigData);
        // Half faded layers would show what they hide. On the table, it is the page above the picture that fades.
        if (!forBg)
            canvasGroup.FadeTo(1, FadeSeconds).From(0);
        veil.Alpha = forBg ? 1 : 0;
        isTable = forBg;
        Fit(adaptSize);
        if (!forBg)
            return;
        this.Hear<AllGameCardFadeEvent>(e => veil.FadeTo(e.show ? 1 : 0, e.fadeTime));
        this.Hear<CollectCardStripClothEvent>(FlyToLayer);
        this.Hear<MagnifierStateChangeEvent>(search.OnMagnifierStateChange);
        this.Hear<FindHiddenEvent>(_ => StartRoutine(search.EndFind()));
        RefreshShow();
    }

    /// <summary>The picture fills the height. Covering a wide screen too would push most layers and items out of sight.</summary>
    void Fit(Vector2 area)
    {
        Transform.LocalScale = new(area.Y / Rect.Height);
        if (!isTable)
            return;
        var table = GameCardPosFunc.instance;
        Rect.At = new(table.PictureX, 0);
        veilAround.Alpha = GameCardPosFunc.IsBesidePicture ? VeilAlphaBesideCards : VeilAlpha;
        veilBehindCards.Object.SetActive(GameCardPosFunc.IsBesidePicture);
        veilBehindCards.Rect.At = new(table.TableLeft - VeilEdge - table.PictureX, 0);
        search.KeepMagnifierInView();
    }

    protected override void OnScreenResize() => Fit(Engine.Screen.Size);

    void RefreshShow()
    {
        foreach (int clothType in this.GetModel<StripModel>().GetCurStripUserData().stripedCloth)
            ChangeClothShowState(clothType, show: false);
        if (stripConfigData.IsExplore)
            search.Prepare();
    }

    public void ChangeClothShowState(int clothType, bool show) => content.Find(LayerName(clothType))?.Object.SetActive(show);

    /// <summary>Returns the uppermost of these layers at a point of the screen, or null.</summary>
    public int? LayerAt(Vector2 point, IEnumerable<int> clothTypes) =>
        clothTypes
            .Select(type => (Type: (int?)type, Layer: content.Find(LayerName(type)) as RectTransform))
            .Where(one => one.Layer?.Contains(point) == true)
            .OrderByDescending(static one => one.Layer!.Index)
            .Select(static one => one.Type)
            .FirstOrDefault();

    /// <param name="forWin">Whether all layers fade from the whole picture instead.</param>
    [Unused]
    public void RefreshSearchClothAndHiddenCanMaskState(int canMaskOrder, bool forWin) => search.ShowThroughLens(canMaskOrder, forWin);

    internal static string LayerName(int clothType) => $"cloth_{clothType}";

    /// <summary>Ends a step: the cards come back, and the deal is won or goes on.</summary>
    internal void EndStripControl()
    {
        this.SendEvent(new AllGameCardFadeEvent(show: true, FadeSeconds));
        if (StripDataQuery.instance.CheckStripWinQuery())
            this.SendEvent(new KlondikeGameVictoryEvent());
        else
            this.SendEvent(new ResumeAutoCollectionEvent());
    }
}
