namespace Zanth;

/// <summary>Lets the player choose table, card backs and card faces, on a table with sample cards.</summary>
public sealed class ThemePanel : UIPanel, ICanGetModel, ICanSendEvent, IBackKeyHandler
{
    const float TitleHeight = 126,
        CellSpacing = 44;

    public RectTransform img_titleBg = null!;
    public Image bgImage = null!;
    public CommonScrollRect mList_bg = null!,
        mList_cardBack = null!,
        mList_cardFace = null!;

    readonly Dictionary<(ThemeType, string), ScrollRectItem> items = [];
    (string, string, string, string) chosenBefore;
    ThemeType mCurSelectThemeType = ThemeType.Unknown;

    /// <summary>Whether the lists are filled for a wide window, which shows all themes in rows below each other.</summary>
    bool isWide;

    /// <summary>The chosen themes, and the journey photo that lies over them until one is chosen anew.</summary>
    (string, string, string, string) Chosen =>
        this.GetModel<ThemeModel>().userThemeData is var now
            ? (now.curBgId, now.curCardBackId, now.curCardFaceId, this.GetModel<PushMapActivityModel>().playerTempPushMapThemeId.Value)
            : default;

    protected override void OnInit(IUIData? uiData)
    {
        base.OnInit(uiData);
        Hear<ThemeChangeEvent>(OnThemeChangeEvent);
        Hear<ThemeChangeCardBgEvent>(OnChangeBg);
        Hear<ThemeChangeCardBackEvent>(_ => OnCardsChange());
        Hear<ThemeChangeCardFaceEvent>(_ => OnCardsChange());
        chosenBefore = Chosen;
        img_titleBg.SizeDelta = img_titleBg.SizeDelta with { Y = Platform.Instance.GetSafeAreaMaxY() + TitleHeight };
        ShowChosenTable();
        SelectThemeType((int)ThemeType.Bg);
        this.PauseGameClock(startAfterwards: UIKit.IsOpen(UICfg.MainPanel));
        this.BlockBanner();
    }

    protected override void OnScreenResize() => ShowChosenTable();

    /// <summary>Fills the lists anew when the window becomes wide or upright. Those behind other tabs follow when their tab is chosen.</summary>
    protected override void OnResize()
    {
        if (isWide == Engine.Screen.IsWide)
            return;
        foreach (var (kind, list) in Lists)
        {
            list.Reset();
            if (kind == mCurSelectThemeType)
                Fill(list, kind);
        }
    }

    /// <summary>Fills the preview without the help of the table's list cell, which exists only while it is in view.</summary>
    void ShowChosenTable()
    {
        if (PushMapImageLoadManager.instance.ShowThemePhoto(PushMapImageType.Bg, bgImage.Object, isPreview: true))
            return;
        string id = this.GetModel<ThemeModel>().userThemeData.curBgId;
        if (ThemeFunc.instance.GetThemeData(ThemeType.Bg, id) is not { isAb: false } table)
            return;
        var texture = table.isLocal
            ? ThemeFunc.LoadTable(id)?.Texture
            : LoadImageMgr_Zanth.InstanceZanth.LoadImageLoacl_Zanth(table.resUrl);
        if (texture != null)
            ShowTable(texture);
    }

    /// <summary>A window that is wider than the picture shows its lower part, where the tools lie on some tables.</summary>
    void ShowTable(Texture texture) => bgImage.Sprite = new(texture) { Pivot = new(.5f, Engine.Screen.IsWide ? 0 : .5f) };

    (ThemeType, CommonScrollRect)[] Lists =>
        [(ThemeType.Bg, mList_bg), (ThemeType.CardBack, mList_cardBack), (ThemeType.CardFace, mList_cardFace)];

    /// <param name="type">A <see cref="ThemeType"/>.</param>
    public void SelectThemeType(int type)
    {
        if (mCurSelectThemeType == (ThemeType)type)
            return;
        mCurSelectThemeType = (ThemeType)type;
        foreach (var (kind, list) in Lists)
        {
            list.Object.SetActive(kind == mCurSelectThemeType);
            if (kind == mCurSelectThemeType)
                Fill(list, kind);
        }
    }

    void Fill(CommonScrollRect list, ThemeType kind)
    {
        var themes = ThemeFunc.instance.GetAllThemeDataByThemeType(kind);
        string chosen = this.GetModel<ThemeModel>().userThemeData[kind];
        isWide = Engine.Screen.IsWide;
        var view = list.Object.Get<ScrollView>()!;
        (view.Horizontal, view.Vertical) = (!isWide, isWide);
        var (columns, margin) = isWide ? Rows(view, themes.Count) : (1, default);
        list.OnCommonScrollRectInit(
            (cell, index) =>
            {
                var item = cell.Get<ScrollRectItem>()!;
                items[(kind, themes[index].id)] = item;
                item.Refresh(themes[index]);
            },
            themes.Count,
            curIndex: PlaceOf(kind, chosen),
            rowOrCol: columns,
            horSpacing: CellSpacing,
            verSpacing: isWide ? CellSpacing : 0,
            top: margin.Y,
            bottom: isWide ? margin.Y - CellSpacing : 0,
            left: margin.X
        );
        // The list is also seen in the margins beside it, up to the window's edges.
        list.CustomList.outOfRangeState = true;
        list.CustomList.CheckContent();
    }

    /// <summary>Shares the themes out among as few rows as possible, and returns what is free beside and above them.</summary>
    static (int Columns, Vector2 Margin) Rows(ScrollView view, int themes)
    {
        var spacing = new Vector2(CellSpacing);
        var cell = ((RectTransform)view.Content.Child(0)).Size + spacing;
        var room = view.Rect.Size + spacing;
        int rows = Math.Max(1, Lines(themes, (int)(room.X / cell.X))),
            columns = Lines(themes, rows);
        return (columns, Vector2.Max(room - cell * new Vector2(columns, rows), default) / 2);

        static int Lines(int themes, int inEach) => (themes + inEach - 1) / inEach;
    }

    static int PlaceOf(ThemeType kind, string id) =>
        Math.Max(0, ThemeFunc.instance.GetAllThemeDataByThemeType(kind).FindIndex(theme => theme.id == id));

    void OnThemeChangeEvent(ThemeChangeEvent e)
    {
        foreach (var id in new[] { e.oldId, e.newId })
            if (items.GetValueOrDefault((e.themeType, id)) is { } item && item.IsAlive())
                item.RefreshSelectTag();
        foreach (var (kind, list) in Lists)
            if (kind == e.themeType && list.IsActive)
                list.Reveal(PlaceOf(kind, e.newId));
        if (e.themeType == ThemeType.Bg && UIKit.IsOpen(UICfg.HallPanel))
            this.SendEvent(new RefreshBgEvent(forceSetMode: GameMode.Normal));
    }

    /// <summary>Other cards take a journey photo off the table, too, so that the player's own table shows again.</summary>
    void OnCardsChange()
    {
        ShowChosenTable();
        RefreshSelectTags();
    }

    void RefreshSelectTags()
    {
        foreach (var item in items.Values.Where(static item => item.IsAlive()))
            item.RefreshSelectTag();
    }

    void OnChangeBg(ThemeChangeCardBgEvent e)
    {
        ShowTable(e.texture);
        RefreshSelectTags();
    }

    /// <summary>Closes the panel, by way of a loading screen if the player has changed a theme.</summary>
    public void OnBtnCloseClick()
    {
        if (Chosen == chosenBefore)
            CloseSelf();
        else
            UIKit.OpenPanel(UICfg.ThemeLoadingPanel);
    }

    public void OnBackKey() => OnBtnCloseClick();
}
