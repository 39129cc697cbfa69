namespace Zanth.Common;

partial class Platform
{
    readonly IConsentService consent = new LocalConsent();
    bool mIsExecutedAcceptPrivacyCallback;

    /// <summary>Starts the services that need consent if the player has given it, and otherwise asks for it if that is allowed.</summary>
    public void CheckPrivacy(bool isNeedPopPanel)
    {
        if (GameArchitecture.Interface.SendQuery(new IsAgreePrivacyQuery()))
            AcceptPrivacyCallback();
        else if (isNeedPopPanel)
            UIKit.OpenPanel(
                UICfg.CommonAgreePrivacyPanel,
                UILevel.Privacy,
                uiData: new CommonAgreePrivacyPanelData { acceptCallback = AcceptPrivacyCallback }
            );
    }

    /// <summary>Starts what must wait for the player's consent, once in a run.</summary>
    public void AcceptPrivacyCallback()
    {
        if (mIsExecutedAcceptPrivacyCallback)
            return;
        mIsExecutedAcceptPrivacyCallback = true;
        StartRoutine(StartServices());
    }

    /// <summary>Starts one service in each frame, so that together they cause no hitch.</summary>
    IEnumerator StartServices()
    {
        GoogleUMPUpdate();
        yield return null;
        Call(InitAdjustSdk);
        this.SendEvent(new TryReportNewUserLogInToAfEvent_Zanth());
        yield return null;
        Call(AddADIdListener);
        yield return null;
        Call(InitAds);
        yield return null;
        Call(() => InitFacebookSdk(callback: null));
        yield return null;
        Call(PayUtilSDK.InstanceZanth.InitializeHostServices);
    }

    // ---- the services that start before consent; they write to this computer only ----

    public void InitThinkingSdk()
    {
        Log.Info("Platform.InitThinkingSdk");
        Call(ThinkingAnalyticsSdk.Instance.Init);
    }

    public void InitFireBaseSdk() => Call(FireBaseSDK.InstanceZanth.InitBaseFireSdk);

    // ---- the consent to personalised adverts ----

    public void GoogleUMPUpdate()
    {
        SetUMPTestMode(isTest: false);
        Call(consent.Update);
    }

    /// <summary>Lets developers see the form where no law demands it. The next update ends it.</summary>
    public void SetUMPTestMode(bool isTest) => Call(() => consent.SetTestMode(isTest));

    public void GoogleUMPPresentForm() => Call(consent.PresentForm);

    public void GoogleUMPResetConsent() => Call(consent.Reset);

    public bool GoogleUMPHasConsentForm() => Ask(() => consent.HasForm, onFailure: false);

    /// <summary>Returns a <see cref="ConsentStatus"/> as its number.</summary>
    public int GetGoogleUMPConsentStatus() => (int)Ask(() => consent.Status, onFailure: ConsentStatus.Unknown);
}
