/*
 * Draws its rows from the stored user settings and the audio volumes, and writes the player's
 * changes back to them. RefreshShow does the drawing, on opening, on resizing and after a change
 * of setting or language, so the handlers store a value and leave the display to it.
 * OnClickSetItem toggles the types that have a stored switch and passes the others to Open. The
 * sliders go through SetVolume, which keeps volume and switch in step. A visit to the statistics
 * closes this panel and hands over a callback that reopens it at the same scroll position.
 */
namespace Zanth;

/// <summary>
/// The settings panel. It shows the stored settings, forwards taps to <see cref="UserDataController"/> and refreshes on every change.
/// </summary>
public sealed partial class MainSettingPanel : UIPanel, ICanGetModel, IBackKeyHandler
{
    /// <summary>The settings that also apply to the block puzzle.</summary>
    static readonly HashSet<SetType> forAllGames =
    [
        SetType.Language,
        SetType.Sound,
        SetType.Music,
        SetType.Vibration,
        SetType.Rate,
        SetType.Privacy,
        SetType.FrameRate,
        SetType.RenderQuality,
        SetType.AntiAliasing,
    ];

    /// <summary>What is switched on again after it was turned down to nothing is heard at this volume.</summary>
    const float VolumeAfterSilence = .5f;

    public Slider soundVolume = null!,
        musicVolume = null!;
    public Text text_language = null!,
        text_version = null!;
    public SceneObject btn_followUs = null!,
        euUserConsentBtn = null!;

    static AudioKitSettings Audio => AudioKit.Settings;
    static bool IsAtTable => UIKit.IsOpen(UICfg.MainPanel);

    protected override void OnInit(IUIData? uiData)
    {
        base.OnInit(uiData);
        Hear<UserSettingChangeEvent>(_ => RefreshShow());
        Hear<LocalizationSwitchLanguageEvent>(_ => RefreshShow());
        // A finished sign-in redraws just the account rows.
        Hear<AccountSignInEndEvent>(_ => RefreshAccount());
        Hear<KlondikeDealCardsEventArgs>(_ => CloseSelf());
        this.BlockBanner();
    }

    protected override void OnOpen(IUIData? uiData)
    {
        base.OnOpen(uiData);
        RefreshShow();
        // The panel also opens away from the table, where there is no game clock to start when it
        // closes.
        this.PauseGameClock(startAfterwards: IsAtTable);
        Render.GarageRenderTextureCapturer.ShowBehind(this);
    }

    /// <summary>
    /// HasEffect depends on the screen's width for the toolbar row, so a resize can show or hide
    /// it.
    /// </summary>
    protected override void OnScreenResize() => RefreshShow();

    /// <summary>Whether a setting has any effect here. Frame rate and render quality are offered only in the 3D hall.</summary>
    static bool HasEffect(SetType type) =>
        type switch
        {
            SetType.FrameRate or SetType.RenderQuality => GameQuality.InstanceZanth.GetDevicePerformanceLevel()
                >= DevicePerformanceLevel.Middle
                && Engine.Scenes.Active.Name == SceneRes.Truck,
            SetType.Vibration => Engine.Device.Vibration != null,
            SetType.AntiAliasing => GameQuality.InstanceZanth.IsSupportMSAA(),
            SetType.ToggleToolbar => !Engine.Screen.IsWide, // Beside a wide table the tools always stay.
            _ => true,
        };

    void RefreshShow()
    {
        var stored = this.GetModel<UserModel>().userData.userSetData;
        bool isCardGame = this.GetModel<GameModel>().CurGameType.Value != (int)GameType.Block;
        // Inactive rows are searched too, or a row once hidden could not come back. The comparison
        // below flips RightHand alone: stored true gives true != true, so its switch is off, while
        // Sound stored as true gives true != false, so on. Give a row a toggle only if its type
        // has a stored value, because that is read by key.
        foreach (var item in Object.GetAllInChildren<SettingItem>(inactive: true))
        {
            item.Object.SetActive((isCardGame || forAllGames.Contains(item.setType)) && HasEffect(item.setType));
            // This switch is labelled "left hand", the inverse of the stored setting.
            if (item.toggle != null)
                item.toggle.IsOn = stored[item.setType] != (item.setType == SetType.RightHand);
        }
        soundVolume.Value = Audio.SoundVolume.Value;
        musicVolume.Value = Audio.MusicVolume.Value;
        text_language.Value = LanguageTable.Of(Localization_Zanth.GetCurrentLangageType_Zanth()).Name;
        text_version.Value = Localization_Zanth.Format("settings_version", AppConfig_Zanth.ClientVersion);
        RefreshAccount();
        euUserConsentBtn.SetActive(Platform.Instance.GoogleUMPHasConsentForm());
        btn_followUs.SetActive(ServerDef_Zanth.FollowUrl != "");
    }

    public void OnClickSetItem(SetType type)
    {
        AudioKit.PlaySound(AudioRes.TOGGLE_CLICK);
        // This comes before the toggle, so that a refresh it causes already shows the new volume.
        // With the volume at 0 and sound off, a tap stores .5 and then switches sound on;
        // otherwise it would be on but silent.
        if (VolumeOf(type) is { Value: 0 } silent)
            silent.Value = VolumeAfterSilence;
        // A stored value makes the type a switch. A type that has both a stored value and a case
        // in Open is toggled, and its case is not reached from here.
        if (this.GetModel<UserModel>().userData.userSetData.ContainsKey(type))
            UserDataController.instance.ChangeSetState(type);
        else
            Open(type);
    }

    /// <summary>
    /// Null means that the type has no volume. SetVolume relies on a result, so pass it Sound or
    /// Music.
    /// </summary>
    static PlayerPrefsFloatProperty? VolumeOf(SetType type) =>
        type switch
        {
            SetType.Sound => Audio.SoundVolume,
            SetType.Music => Audio.MusicVolume,
            _ => null,
        };

    /// <summary>
    /// A type without a case here is ignored silently.
    /// </summary>
    void Open(SetType type)
    {
        switch (type)
        {
            case SetType.GameRule:
                CommonRulePanel.Open();
                break;
            case SetType.Privacy:
                WebPage.Open(ServerDef_Zanth.PrivacyUrl);
                break;
            case SetType.Rate:
                OnClickRate();
                break;
            case SetType.Language:
                UIKit.OpenPanel(UICfg.CommonLanguagePanel);
                break;
            case SetType.Theme:
                UIKit.OpenPanel(UICfg.ThemePanel);
                new ThemeOpenTAEvent { opentype = ThemeOpenTAEvent.BySettings }.Track();
                break;
        }
    }

    public void OnClickRate() =>
        CommonFeedbackAndEmailPanel.OpenTab(CommonFeedbackAndEmailPanelData.FeedbackTab, FeedbackOpenType.Settings);

    public void OnSoundVolume(float volume) => SetVolume(SetType.Sound, volume);

    public void OnMusicVolume(float volume) => SetVolume(SetType.Music, volume);

    /// <summary>Stores a volume that the player has chosen. What was off is switched on with it, and what is turned down to nothing off.</summary>
    void SetVolume(SetType type, float volume)
    {
        var stored = VolumeOf(type)!;
        if (stored.Value == volume)
            return; // The slider only shows what is stored.
        // Store first: toggling can lead to RefreshShow, which would set the slider back to the
        // old volume.
        stored.Value = volume;
        // Toggles only when switch and volume disagree. From .3 to 0 with sound on, true != false
        // switches it off; from .3 to .6, true != true leaves it alone.
        if (this.GetModel<UserModel>().userData.userSetData[type] != volume > 0)
            UserDataController.instance.ChangeSetState(type);
    }

    public void OnEuUserConsentBtnClick() => Platform.Instance.GoogleUMPPresentForm();

    public void OnClickFollowUs() => WebPage.Open(ServerDef_Zanth.FollowUrl);

    public void OnStatisticsBtnClick()
    {
        // Read while the panel is still open; the callback keeps the value until the statistics
        // close.
        var place = Object.GetInChildren<ScrollView>()!.ScrollFraction;
        UIKit.OpenPanel(UICfg.MainStatisticsPanel, uiData: new MainStatisticsPanelData(() => OpenAt(place)));
        CloseSelf();
    }

    static void OpenAt(Vector2 place)
    {
        var panel = UIKit.OpenPanel(UICfg.MainSettingPanel).Object;
        // The scroll fraction is relative to the content's height, so the rows must be laid out
        // before it is applied.
        Engine.Layout.Rebuild(panel);
        panel.GetInChildren<ScrollView>()!.ScrollFraction = place;
    }

    public void OnBtnCloseClick() => CloseSelf();

    public void OnBackKey() => OnBtnCloseClick();
}
