namespace Zanth.Common;

// Asks for consent on the loading screen itself. The game asks with a panel after loading, so only the gallery shows this.
partial class Loading_Zanth
{
    public SceneObject Start_Zanth = null!,
        Load_Zanth = null!,
        Tip_Zanth = null!;
    public Toggle Toggle_Zanth = null!;

    Action? callBack_Zanth;

    /// <summary>Shows the start button and the consent's check box in place of the progress bar.</summary>
    /// <param name="action">Runs once the player has agreed and started.</param>
    [Unused]
    public void CheckPrivacy_Zanth(Action action)
    {
        callBack_Zanth = action;
        Start_Zanth.SetActive(true);
        Load_Zanth.SetActive(false);
    }

    public void OnClickStart()
    {
        new ClickStartTAEvent().Track();
        Tip_Zanth.SetActive(!Toggle_Zanth.IsOn);
        if (!Toggle_Zanth.IsOn)
            return;
        Start_Zanth.SetActive(false);
        Load_Zanth.SetActive(true);
        CommonDataController.instance.AgreePrivacyCommandZanthZanth();
        callBack_Zanth?.Invoke();
    }

    public void OnClickTog() => Tip_Zanth.SetActive(false);

    public void OnClickPrivacy() => WebPage.Open(ServerDef_Zanth.PrivacyUrl);
}
