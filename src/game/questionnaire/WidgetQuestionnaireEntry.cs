namespace Zanth.Common;

/// <summary>The hall's way to the questionnaire. It shows the reward until that has been paid.</summary>
public sealed class WidgetQuestionnaireEntry : Component
{
    public SceneObject ctn_wrench = null!,
        ctn_text = null!;

    static bool IsRewardDue => UserDataQueryController.instance.IsQuestionnairePanelIsNeedPop();

    protected override void OnCreate()
    {
        this.Hear<QuestionnaireEntryRefreshEvent>(_ => Refresh());
        Refresh();
    }

    void Refresh()
    {
        ctn_wrench.SetActive(IsRewardDue);
        ctn_text.SetActive(!IsRewardDue);
    }

    public void OnClickQuestionnaireEntry()
    {
        if (IsRewardDue)
            UIKit.OpenPanel(UICfg.PopQuestionnairePanel);
        else
            OpenForm();
    }

    /// <summary>Opens the form in the browser, and spares the player the interstitial on the way back.</summary>
    /// <returns>Whether a browser has opened.</returns>
    public static bool OpenForm()
    {
        bool isOpen = WebPage.Open(ServerDef_Zanth.QuestionnaireUrl);
        UserDataController.instance.SetIsClickQuestionnaireJumpBackground(isOpen);
        return isOpen;
    }
}
