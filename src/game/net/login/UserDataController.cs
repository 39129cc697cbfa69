namespace Zanth;

/// <summary>Changes, saves and applies the player's settings and profile.</summary>
public sealed class UserDataController : OncePerRun<UserDataController>, ICanGetModel, ICanSendEvent
{
    UserDataController() { }

    UserModel User => this.GetModel<UserModel>();

    /// <summary>Toggles a setting. Until the player has bought the removal of adverts, the advert setting offers it.</summary>
    public void ChangeSetState(SetType setType)
    {
        if (setType == SetType.Ad && !User.haveBuyNoAd.Value)
        {
            CommonRemoveAdsPanel.Offer();
            return;
        }
        var settings = User.userData.userSetData;
        bool on = settings[setType] = !settings[setType];
        SaveUserData();
        Apply(setType, on);
        if (setType != SetType.Ad)
            this.SendEvent(new UserSettingChangeEvent(setType, on));
    }

    void Apply(SetType setType, bool on)
    {
        bool isAtTable = UIKit.IsOpen(UICfg.MainPanel);
        switch (setType)
        {
            case SetType.Sound:
                AudioKit.Settings.IsSoundOn.Value = on;
                break;
            case SetType.Music:
                AudioKit.Settings.IsMusicOn.Value = on;
                if (PlayerPlace.Now == ProcedureState.GameEnter)
                    AudioKit.StopMusic(); // No music plays at the table, nor on its start page.
                break;
            case SetType.Vibration:
                VibrateKit.IsVibrateOn.Value = on;
                break;
            case SetType.FrameRate:
                GameQuality.InstanceZanth.SetTargetFrameRate(on ? TargetFrameRateLevel.High : TargetFrameRateLevel.Low);
                break;
            case SetType.RenderQuality:
                GameQuality.InstanceZanth.SetRenderPipelineRenderScale(on);
                break;
            case SetType.AntiAliasing:
                GameQuality.InstanceZanth.SetAntiAliasing(on);
                GameQuality.InstanceZanth.SetMSAANeedCheck();
                break;
            case SetType.Draw3 when isAtTable && CanDealAnew(isDraw3: on):
                UIKit.OpenPanel(UICfg.MainDrawThreeTipPanel);
                break;
        }
    }

    /// <summary>
    /// Whether a new deal would go by another rule than the running one. A picture's deal always turns one card, and a won deal gives way to
    /// the next one anyway.
    /// </summary>
    bool CanDealAnew(bool isDraw3) =>
        this.GetModel<GameModel>() is { mGameCardsData.IsOver: false } deal
        && deal.isDraw3 != isDraw3
        && !StripDataQuery.instance.IsPictureDeal;

    public void SaveUserData() => User.SaveUserData();

    public void SetQuestionnairePanelIsNotNeedPop() => User.QuestionnairePanelIsNeedPop.Value = false;

    public void SetIsClickQuestionnaireJumpBackground(bool value) => User.IsClickQuestionnaireJumpBackground = value;

    public void ClearAccountCloudData() => User.AccountCloudData = null;

    public void SetUserProfileData(string nickname, int avatarid)
    {
        User.ProfileChanges++;
        User.UserNickName.Value = nickname;
        User.UserAvatarid.Value = avatarid;
        this.SendEvent(new ChangeUserProfileEvent(nickname, avatarid));
    }
}
