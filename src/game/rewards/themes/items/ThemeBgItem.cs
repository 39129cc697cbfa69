/*
 * Handles one background theme in the list, from the press of its button to the table wearing it.
 * A locked theme goes through a reward advert, Unlock and then the same click again; a local one
 * is put on at once; a remote one is fetched by a coroutine and put on when it has arrived. The
 * item can change to another theme while a fetch runs, so late results are checked against mId.
 */
using Zanth.ResLoad;
using static Sdk.Ad.AdSdkDef_Zanth;

namespace Zanth;

/// <summary>A table. Some are unlocked by an advert, some have to be downloaded first.</summary>
public sealed class ThemeBgItem : ThemeItem
{
    const float SliderWay = .2f;

    protected override string LocalIcon => $"background/mainBg/small/sBg{mId}.png";

    /// <summary>The present one is put on again: that shows it behind the sample cards.</summary>
    protected override void RefreshIcon()
    {
        base.RefreshIcon();
        if (mIsCurSelected && mIsUnlocked)
            OnThemeBtnClick();
    }

    protected override void OnThemeBtnClick()
    {
        // The lock is checked first, so a remote theme is not fetched from here before it is
        // unlocked.
        if (!mIsUnlocked)
            GameAdController.Instance.ShowRewardAd(ENUM_AD_LOCATION_Zanth.UnlockThemeBg, Unlock);
        else if (mIsResDownloading || mIsIconDownloading)
            return;
        else if (!mCurThemeData.isLocal)
            CheckStartDownRes(true);
        else
        {
            PutOn();
            if (ResLoad_Zanth.InstanceZanth.GetAssetCache_Zanth_Zanth<Sprite>($"background/mainBg/big/bg{mId}.png") is { } table)
                this.SendEvent(new ThemeChangeCardBgEvent(table.Texture));
        }
    }

    void Unlock()
    {
        // The unlock is recorded before the check that the item still exists, so the player keeps
        // it even if the item has gone by the time the advert ends.
        ThemeDataController.instance.UnlockThemeBg(mId);
        if (!this.IsAlive())
            return;
        // The data must be fresh before the click is repeated: with mIsUnlocked still false it
        // would ask for another advert.
        RefreshData();
        RefreshShow();
        OnThemeBtnClick();
    }

    void PutOn() => ThemeDataController.instance.SetCurTheme(mCurThemeData, playerSelfSetBg: true);

    // ---- from afar ----

    protected override void CheckStartDownRes(bool forceStart)
    {
        // Without forceStart this goes on only for an item already marked as downloading.
        if (!forceStart && !mIsResDownloading)
            return;
        mIsResDownloading = true;
        btn_theme.Interactable = false;
        StartRoutine(Fetch(mCurThemeData));
    }

    /// <summary>Whatever becomes of it, the button can be pressed again.</summary>
    IEnumerator Fetch(ThemeData theme)
    {
        var images = LoadImageMgr_Zanth.InstanceZanth;
        bool hasCome = false;
        if (theme.isAb)
            yield return images.LoadBundle_Zanth(
                theme.resUrl,
                bundle =>
                {
                    hasCome = true;
                    images.UpdateBgRes_Zanth(bundle);
                },
                UpdateSlider,
                int.Parse(theme.id)
            );
        else
            yield return images.TryLoadImage(theme.resUrl, texture => hasCome = texture != null, UpdateSlider, int.Parse(theme.id));
        // The item shows another theme by now, so its flags, button and slider are left alone, and
        // the theme that was fetched is not put on.
        if (mId != theme.id)
            yield break;
        (mIsResDownloading, mIsDownloaded) = (false, hasCome);
        btn_theme.Interactable = true;
        slider_downloadProgress.Object.SetActive(false);
        img_download.Object.SetActive(!hasCome);
        if (!hasCome)
            yield break;
        // Reached only after a successful load; a failed one brings the download mark back and
        // keeps the current theme.
        PutOn();
        if (images.GetSprite(theme.resUrl) is { } picture)
            this.SendEvent(new ThemeChangeCardBgEvent(picture.Texture));
    }

    /// <param name="id">Whose progress it is: the item may show another theme by now.</param>
    void UpdateSlider(float progress, int id)
    {
        // Progress of another theme hides the slider and changes nothing else.
        bool isOwn = mId == $"{id}";
        slider_downloadProgress.Object.SetActive(isOwn && progress < 1);
        if (!isOwn)
            return;
        img_download.Object.SetActive(false);
        // Ends the previous glide first, so that two of them do not write the slider's value at
        // once.
        Engine.Tweens.Kill(slider_downloadProgress);
        Values.Run(
            slider_downloadProgress,
            () => slider_downloadProgress.Value,
            v => slider_downloadProgress.Value = v,
            progress,
            SliderWay
        );
    }
}
