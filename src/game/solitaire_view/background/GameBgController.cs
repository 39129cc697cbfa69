namespace Zanth;

/// <summary>Shows the table background that the player has chosen. It may be built in or downloaded, static or animated.</summary>
public sealed class GameBgController : Component, ICanGetModel, ICanRegisterEvent
{
    const string MovingTemplate = "prefab_main_bg.prefab",
        SharedBundle = "reefa.ab";
    static readonly string[] needShared = ["38", "39", "40", "41"];

    public Image img_bg = null!;

    /// <summary>The parent of the hidden picture that is being played, which lies over the background.</summary>
    public Transform ctn_strip = null!;

    SceneObject? mCurTemplateBg;
    Routine? loading;

    /// <summary>The shape that the shown background was chosen for.</summary>
    bool isWide;

    /// <summary>Registers the event listeners and shows the background when the table is entered.</summary>
    /// <param name="eye">The scene's camera, whose view the background fills.</param>
    public void Init(Camera eye)
    {
        Object.Get<Canvas>()!.Camera = eye;
        UnSubScribeEvent();
        this.RegisterEvent<RefreshBgEvent>(OnRefreshBg);
        this.RegisterEvent<RefreshThemeEvent>(OnRefresh);
        this.RegisterEvent<AskCloseMainPanelEvent>(OnRefresh);
        this.RegisterEvent<KlondikeDealCardsEventArgs>(OnDeal);
        this.RegisterEvent<KlondikeRecoverGameEvent>(OnDeal);
        this.RegisterEvent<HideHallBgEvent>(Hide);
        this.RegisterEvent<ShowHallBgEvent>(Show);
        RefreshBg();
    }

    /// <summary>Removes the event listeners when the player leaves the table.</summary>
    public void UnSubScribeEvent()
    {
        this.UnRegisterEvent<RefreshBgEvent>(OnRefreshBg);
        this.UnRegisterEvent<RefreshThemeEvent>(OnRefresh);
        this.UnRegisterEvent<AskCloseMainPanelEvent>(OnRefresh);
        this.UnRegisterEvent<KlondikeDealCardsEventArgs>(OnDeal);
        this.UnRegisterEvent<KlondikeRecoverGameEvent>(OnDeal);
        this.UnRegisterEvent<HideHallBgEvent>(Hide);
        this.UnRegisterEvent<ShowHallBgEvent>(Show);
    }

    void OnRefreshBg(RefreshBgEvent e) => RefreshBg(e.forceSetMode);

    void OnRefresh<T>(T _) => RefreshBg();

    void OnDeal<T>(T _)
    {
        RefreshBg();
        RemovePicture();
        if (!StripDataQuery.instance.IsPictureDeal)
            return;
        string id = StripDataQuery.instance.GetCurStripIDQuery();
        StripFunc.instance.SetStripBgTemplateAsync(
            id,
            ctn_strip,
            picture => picture.Get<StripBg>()!.Init(id, Engine.Screen.Size, forBg: true)
        );
    }

    /// <summary>The old picture is destroyed at once, or it would also answer the events that are meant for the new one.</summary>
    void RemovePicture()
    {
        if (ctn_strip.ChildCount > 0)
            ctn_strip.Child(0).Object.DestroyNow();
    }

    protected override void OnDisable()
    {
        if (ctn_strip.ChildCount > 0)
            ctn_strip.Child(0).Object.Destroy();
    }

    protected override void OnScreenResize()
    {
        if (isWide != ThemeFunc.IsTableWide)
            RefreshBg();
    }

    void Hide(HideHallBgEvent _)
    {
        img_bg.Color = Color.Clear;
        RemovePicture();
    }

    void Show(ShowHallBgEvent _) => img_bg.Color = Color.White;

    /// <summary>Loads the chosen background and cancels a load that is still running.</summary>
    /// <param name="forceRefreshToTargetMode">The mode to show it for. The hidden pictures bring a background of their own.</param>
    public void RefreshBg(GameMode forceRefreshToTargetMode = GameMode.Unknown)
    {
        if (forceRefreshToTargetMode == GameMode.Strip)
            return;
        StopRoutine(loading);
        mCurTemplateBg?.Destroy();
        mCurTemplateBg = null;
        RefreshNormalBg();
        if (!PushMapImageLoadManager.instance.ShowThemePhoto(PushMapImageType.Bg, img_bg.Object))
            return;
        StopRoutine(loading);
        mCurTemplateBg?.Destroy();
    }

    void RefreshNormalBg()
    {
        isWide = ThemeFunc.IsTableWide;
        string id = this.GetModel<ThemeModel>().userThemeData.curBgId;
        if (ThemeFunc.instance.GetThemeData(ThemeType.Bg, id) is not { } theme)
            return;
        var images = LoadImageMgr_Zanth.InstanceZanth;
        if (theme.isAb)
            loading = StartRoutine(LoadBgBundleAsync(theme));
        else if (!theme.isLocal)
            loading = StartRoutine(images.LoadImage_Zanth(theme.resUrl, (texture, _) => img_bg.Sprite = new(texture)));
        else if (ThemeFunc.LoadTable(id) is { } picture)
            img_bg.Sprite = picture;
    }

    IEnumerator LoadBgBundleAsync(ThemeData theme)
    {
        var images = LoadImageMgr_Zanth.InstanceZanth;
        if (needShared.Contains(theme.id))
            yield return images.LoadBundleLocal_Zanth(Shipped(SharedBundle), null);
        if (theme.isLocal)
            yield return images.LoadBundleLocal_Zanth(Shipped($"bgbundle_{theme.id}.ab"), Place);
        else
            yield return images.LoadBundle_Zanth(theme.resUrl, Place);

        void Place(Bundle bundle)
        {
            images.UpdateBgRes_Zanth(bundle);
            mCurTemplateBg = images.GetBgSprite_Zanth<SceneObject>(MovingTemplate)?.Instantiate(img_bg.Transform);
        }
    }

    static string Shipped(string bundle) => AssetBundles.Runtime.CustomAssetBundle.AssetBundleUtility.GetStreamingAssetsDataPath(bundle);
}
