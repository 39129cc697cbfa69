using static Sdk.Ad.AdSdkDef_Zanth;

namespace Zanth;

/// <summary>A background in the theme list. Some must be unlocked by an advert or downloaded first.</summary>
public sealed class ThemeBgItem : ThemeItem
{
    const float SliderSeconds = .2f;

    protected override string LocalIcon => $"background/mainBg/small/sBg{mId}.png";

    /// <summary>Also shows the selected background behind the sample cards. Only a tap changes the table.</summary>
    protected override void RefreshIcon()
    {
        base.RefreshIcon();
        if (!mIsCurSelected || !mIsUnlocked)
            return;
        if (mCurThemeData.isLocal)
            ShowBehindSamples();
        else
            StartDownload(applies: false);
    }

    void ShowBehindSamples()
    {
        if (ThemeFunc.LoadTable(mId) is { } table)
            this.SendEvent(new ThemeChangeCardBgEvent(table.Texture));
    }

    protected override void OnThemeBtnClick()
    {
        if (!mIsUnlocked)
            GameAdController.Instance.ShowRewardAd(ENUM_AD_LOCATION_Zanth.UnlockThemeBg, Unlock);
        else if (mIsResDownloading || mIsIconDownloading)
            return;
        else if (!mCurThemeData.isLocal)
            CheckStartDownRes(forceStart: true);
        else
        {
            ApplyTheme();
            ShowBehindSamples();
        }
    }

    void Unlock()
    {
        ThemeDataController.instance.UnlockThemeBg(mId);
        if (!this.IsAlive())
            return;
        RefreshData();
        RefreshShow();
        OnThemeBtnClick();
    }

    void ApplyTheme()
    {
        ThemeDataController.instance.SetCurTheme(mCurThemeData, playerSelfSetBg: true);
        RefreshSelectTag(); // The player's own table may have lain under a photo, so that it was chosen already.
    }

    // ---- downloading ----

    protected override void CheckStartDownRes(bool forceStart)
    {
        if (forceStart || mIsResDownloading)
            StartDownload(applies: true);
    }

    void StartDownload(bool applies)
    {
        mIsResDownloading = true;
        btn_theme.Interactable = false;
        // A routine of the cell would stop when another tab hides its list.
        LoadImageMgr_Zanth.InstanceZanth.StartRoutine(Fetch(mCurThemeData, applies));
    }

    /// <summary>Downloads a background and shows it behind the sample cards. The button is enabled again after success and after failure.</summary>
    /// <param name="applies">Whether the player has chosen the background, so that the table gets it, too.</param>
    IEnumerator Fetch(ThemeData theme, bool applies)
    {
        var images = LoadImageMgr_Zanth.InstanceZanth;
        bool succeeded = false;
        if (theme.isAb)
            yield return images.LoadBundle_Zanth(
                theme.resUrl,
                bundle =>
                {
                    succeeded = true;
                    images.UpdateBgRes_Zanth(bundle);
                },
                UpdateSlider,
                int.Parse(theme.id)
            );
        else
            yield return images.TryLoadImage(theme.resUrl, texture => succeeded = texture != null, UpdateSlider, int.Parse(theme.id));
        if (!this.IsAlive() || mId != theme.id)
            yield break;
        mIsResDownloading = false;
        mIsDownloaded = succeeded;
        btn_theme.Interactable = true;
        slider_downloadProgress.Object.SetActive(false);
        img_download.Object.SetActive(!succeeded);
        if (!succeeded)
            yield break;
        if (applies)
            ApplyTheme();
        if (images.GetSprite(theme.resUrl) is { } picture)
            this.SendEvent(new ThemeChangeCardBgEvent(picture.Texture));
    }

    /// <param name="id">The theme being downloaded. The list cell may have been reused for another one.</param>
    void UpdateSlider(float progress, int id)
    {
        if (!this.IsAlive())
            return;
        bool isOwn = mId == $"{id}";
        slider_downloadProgress.Object.SetActive(isOwn && progress < 1);
        if (!isOwn)
            return;
        img_download.Object.SetActive(false);
        Engine.Tweens.Kill(slider_downloadProgress);
        ValueTweens.Run(
            slider_downloadProgress,
            () => slider_downloadProgress.Value,
            v => slider_downloadProgress.Value = v,
            progress,
            SliderSeconds
        );
    }
}
