/*
 * Shows the consent sentence with a link in it, and on acceptance stores the consent, tracks it,
 * runs the opener's callback and closes.
 */
namespace Tovak.Common;

public sealed class CommonAgreePrivacyPanelData : UIPanelData
{
    public Action? acceptCallback;
}

/// <summary>Asks a new player to accept the privacy terms. Accepting is the only way to close it.</summary>
public sealed class CommonAgreePrivacyPanel : UIPanel, ICanSendCommand
{
    public Text text_explain = null!;
    CommonAgreePrivacyPanelData? mData;

    /// <summary>
    /// Data of another type gives null, and accepting then skips only the callback.
    /// </summary>
    protected override void OnInit(IUIData? data) => mData = data as CommonAgreePrivacyPanelData;

    protected override void OnOpen(IUIData? data)
    {
        base.OnOpen(data);
        new PrivacyPanelOpenTAEvent().Track();
        string link = $"<link=\"privacy_url\"><color=petrol>{Localization_Zanth.GetString_Zanth("privacy_policy_tip2")}</color></link>";
        text_explain.Value = Localization_Zanth.Format("privacy_sentence", Localization_Zanth.GetString_Zanth("privacy_policy_tip1"), link);
    }

    public void OnClickPrivacy() => WebPage.Open(ServerDef_Zanth.PrivacyUrl);

    public void OnBtnAcceptClick()
    {
        // Stored before the callback runs, so that an IsAgreePrivacyQuery sent from there already
        // answers true.
        this.SendCommand(new AgreePrivacyCommand());
        new PrivacyPanelClickAgreeTAEvent().Track();
        mData?.acceptCallback?.Invoke();
        CloseSelf();
    }
}
