using HostGameFramework.Runtime;
using Zanth.ResLoad;

namespace Zanth;

/// <summary>Shows the table background that the player has chosen. It may be built in or downloaded, static or animated.</summary>
public sealed class GameBgController : Component, ICanGetModel, ICanRegisterEvent
{
    const string MovingTemplate = "prefab_main_bg.prefab",
        SharedBundle = "reefa.ab";
    static readonly string[] needShared = ["38", "39", "40", "41"];

    public Image img_bg = null!;

    SceneObject? mCurTemplateBg;
    Routine? loading;

    /// <summary>Registers the event listeners and shows the background when the table is entered.</summary>
    /// <param name="eye">The scene's camera, whose view the background fills.</param>
    public void Init(Camera eye)
    {
        Object.Get<Canvas>()!.Camera = eye;
        UnSubScribeEvent();
        this.RegisterEvent<RefreshBgEvent>(OnRefresh);
        this.RegisterEvent<RefreshThemeEvent>(OnRefresh);
        this.RegisterEvent<KlondikeDealCardsEventArgs>(OnRefresh);
        this.RegisterEvent<KlondikeRecoverGameEvent>(OnRefresh);
        this.RegisterEvent<HideHallBgEvent>(Hide);
        this.RegisterEvent<ShowHallBgEvent>(Show);
        RefreshBg();
    }

    public void UnSubScribeEvent()
    {
        this.UnRegisterEvent<RefreshBgEvent>(OnRefresh);
        this.UnRegisterEvent<RefreshThemeEvent>(OnRefresh);
        this.UnRegisterEvent<KlondikeDealCardsEventArgs>(OnRefresh);
        this.UnRegisterEvent<KlondikeRecoverGameEvent>(OnRefresh);
        this.UnRegisterEvent<HideHallBgEvent>(Hide);
        this.UnRegisterEvent<ShowHallBgEvent>(Show);
    }

    void OnRefresh<T>(T _) => RefreshBg();

    void Hide(HideHallBgEvent _) => img_bg.Color = Color.Clear;

    void Show(ShowHallBgEvent _) => img_bg.Color = Color.White;

    /// <summary>Loads the chosen background and cancels a load that is still running.</summary>
    public void RefreshBg()
    {
        StopRoutine(loading);
        mCurTemplateBg?.Destroy();
        mCurTemplateBg = null;
        string id = this.GetModel<ThemeModel>().userThemeData.curBgId;
        if (ThemeFunc.instance.GetThemeData(ThemeType.Bg, id) is not { } theme)
            return;
        var images = LoadImageMgr_Zanth.InstanceZanth;
        if (theme.isAb)
            loading = StartRoutine(LoadBgBundle(theme));
        else if (!theme.isLocal)
            loading = StartRoutine(images.LoadImage_Zanth(theme.resUrl, (texture, _) => img_bg.Sprite = new(texture)));
        else if (
            ResLoad_Zanth.InstanceZanth.GetAssetCache_Zanth_Zanth<Sprite>(
                $"background/mainBg/big/bg{id}.png",
                AssetBundleRes.BackgroundAb
            ) is
            { } picture
        )
            img_bg.Sprite = picture;
    }

    IEnumerator LoadBgBundle(ThemeData theme)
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

    static string Shipped(string bundle) => AssetBundles.Runtime.CustomAssetBundle.AssetBundleUtility.GetStreamingAssetsFilePath(bundle);
}
