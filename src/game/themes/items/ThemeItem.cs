namespace Zanth;

/// <summary>A cell of the theme list. A tap applies its theme.</summary>
public abstract class ThemeItem : ScrollRectItem, ICanSendEvent
{
    protected abstract string LocalIcon { get; }

    protected ThemeModel Themes => this.GetModel<ThemeModel>();

    /// <summary>Whether a journey photo has taken the place of the player's own tables and card backs.</summary>
    bool IsUnderPhoto => themeType != ThemeType.CardFace && this.GetModel<PushMapActivityModel>().playerTempPushMapThemeId.Value != "";

    public override void RefreshSelectTag() =>
        ctn_select.SetActive(mIsCurSelected = Themes.userThemeData[themeType] == mId && !IsUnderPhoto);

    protected override void RefreshIcon()
    {
        int mark = int.Parse(mId);
        if (mCurThemeData.iconUrl != "")
            LoadImageMgr_Zanth.InstanceZanth.LoadImage(
                mCurThemeData.iconUrl,
                (picture, id) =>
                {
                    if (this.IsAlive())
                        LoadIconEnd(picture, id);
                },
                index: mark
            );
        else if (ResLoad_Zanth.InstanceZanth.GetAssetCache_Zanth_Zanth<Sprite>(LocalIcon) is { } icon)
            LoadIconEnd(icon, mark);
        RefreshSelectTag();
    }

    protected override void OnThemeBtnClick()
    {
        base.OnThemeBtnClick();
        ThemeDataController.instance.SetCurTheme(mCurThemeData, playerSelfSetBg: true);
    }
}
