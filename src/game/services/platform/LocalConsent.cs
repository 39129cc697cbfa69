namespace Zanth.Common;

/// <summary>
/// Asks with the game's own question panel and stores the answer. The game's own adverts are the same for everybody, so there is a form
/// only where the server's switch "showGDPR" demands one.
/// </summary>
public sealed class LocalConsent : IConsentService, ICanGetModel
{
    /// <summary>The preference that holds 1 for yes and 0 for no. It is missing until the player has answered.</summary>
    public const string AnswerKey = "Platform.AdConsent";

    bool isTest;

    public bool HasForm => isTest || this.GetModel<ConfigModel>().CommonConfig.showGDPR != 0;

    public ConsentStatus Status =>
        !HasForm ? ConsentStatus.NotRequired
        : Engine.Preferences.GetInt(AnswerKey) == 1 ? ConsentStatus.Obtained
        : ConsentStatus.Required;

    public void SetTestMode(bool isTest) => this.isTest = isTest;

    public void Update()
    {
        if (!Engine.Preferences.Has(AnswerKey))
            PresentForm();
    }

    public void PresentForm()
    {
        if (!HasForm)
            return;
        // The question may come during the loading screen, which covers all the ordinary levels.
        UIKit.OpenPanel(
            UICfg.CommonQuestionTipPanel,
            UILevel.Privacy,
            uiData: new CommonQuestionTipPanelData(
                static () => Engine.Preferences.Set(AnswerKey, 1),
                static () => Engine.Preferences.Set(AnswerKey, 0),
                des: Localization_Zanth.GetString_Zanth("consent_question"),
                title: Localization_Zanth.GetString_Zanth("settings_consent"),
                isShowCloseBtn: false
            )
        );
    }

    public void Reset() => Engine.Preferences.Delete(AnswerKey);
}
