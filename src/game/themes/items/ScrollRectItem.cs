namespace Pelvane;

/// <summary>One theme in a list.</summary>
public interface IThemeItem
{
    /// <summary>Marks the item when its theme is the chosen one.</summary>
    void RefreshSelectTag();
}

/// <summary>The base of the items in theme lists. It shows whether the item's theme is unlocked, downloaded and selected.</summary>
public class ScrollRectItem : Component, IThemeItem, ICanGetModel
{
    public Image img_ad = null!,
        img_curBg = null!,
        img_download = null!;
    public SceneObject ctn_select = null!;
    public Slider slider_downloadProgress = null!;
    public ScaleAniBtn_Zanth_Zanth btn_theme = null!;
    public ThemeType themeType;

    [Runtime]
    public string mId = "";
    protected ThemeData mCurThemeData = new();
    protected bool mIsUnlocked,
        mIsDownloaded,
        mIsIconDownloaded,
        mIsIconDownloading,
        mIsResDownloading,
        mIsCurSelected;

    public IArchitecture GetArchitecture() => GameArchitecture.Interface;

    public void Refresh(ThemeData themeData)
    {
        mId = themeData.id;
        mCurThemeData = themeData;
        RefreshData();
        RefreshShow();
        btn_theme.RemoveAllOnClickListener();
        btn_theme.AddOnClickListener(OnThemeBtnClick);
    }

    protected void RefreshData()
    {
        mIsUnlocked = !mCurThemeData.isAdRewardOnly || this.GetModel<ThemeModel>().IsBgUnlocked(mId);
        mIsDownloaded = ThemeFunc.instance.IsThemeDownloaded(themeType, mId);
        mIsIconDownloaded = ThemeFunc.instance.IsThemeIconDownloaded(themeType, mId);
        mIsResDownloading = LoadImageMgr_Zanth.InstanceZanth.CheckIsDownloading_Zanth(mCurThemeData.resUrl);
        mIsIconDownloading = LoadImageMgr_Zanth.InstanceZanth.CheckIsDownloading_Zanth(mCurThemeData.iconUrl);
    }

    protected void RefreshShow()
    {
        btn_theme.Interactable = true;
        img_curBg.Color = Color.Clear;
        img_ad.Object.SetActive(!mIsUnlocked && mCurThemeData.isAdRewardOnly);
        img_download.Object.SetActive(!mCurThemeData.isLocal && !mIsDownloaded);
        slider_downloadProgress.Object.SetActive(mIsResDownloading);
        RefreshIcon();
        CheckStartDownRes(false);
    }

    public virtual void RefreshSelectTag() { }

    protected virtual void RefreshIcon() { }

    /// <param name="forceStart">Whether to start the download if it is not running yet.</param>
    protected virtual void CheckStartDownRes(bool forceStart) { }

    protected virtual void OnThemeBtnClick() => ctn_select.SetActive(true);

    /// <param name="id">The theme for which the icon was loaded. The pooled item may show another theme by now.</param>
    public void LoadIconEnd(Sprite sprite, int id = -1)
    {
        if (mId != id.ToString())
            return;
        ShowIcon(sprite);
        img_curBg.SetNativeSize();
    }

    /// <inheritdoc cref="LoadIconEnd(Sprite, int)"/>
    public virtual void LoadIconEnd(Texture texture, int id = -1)
    {
        if (mId == id.ToString())
            ShowIcon(new(texture));
    }

    void ShowIcon(Sprite sprite)
    {
        img_curBg.Sprite = sprite;
        img_curBg.Color = Color.White;
    }
}
