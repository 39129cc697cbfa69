namespace Zanth;

/// <summary>Deletes the account. The button works only after a countdown, and the game quits once the server has confirmed.</summary>
public sealed class AccountDeletePanel : UIPanel, ICanSendEvent, IBackKeyHandler
{
    const float CountdownSeconds = 30;

    public SceneObject btn_confirm = null!,
        btn_gray = null!;
    public Text text_countdown = null!;

    bool isWaitingToQuit;

    protected override void OnOpen(IUIData? uiData)
    {
        base.OnOpen(uiData);
        Hear<AccountDeleteEndEvent>(_ =>
        {
            isWaitingToQuit = true;
            // Only the farewell is left to be read. The panel itself stays, and keeps presses away from what lies below.
            FadeSheet(isVisible: false, PanelOpenFade.FadeSeconds);
        });
        StartRoutine(CountDown());
    }

    IEnumerator CountDown()
    {
        btn_confirm.SetActive(false);
        btn_gray.SetActive(true);
        string caption = Localization_Zanth.GetString_Zanth("account_btn");
        float end = Engine.Clock.UnscaledTime + CountdownSeconds;
        for (float left = CountdownSeconds; left > 0; left = end - Engine.Clock.UnscaledTime)
        {
            text_countdown.Value = $"{caption} ({LocalTimes.Seconds(MathF.Ceiling(left))})";
            yield return null;
        }
        btn_gray.SetActive(false);
        btn_confirm.SetActive(true);
    }

    public void OnClickConfirm()
    {
        if (isWaitingToQuit)
            return;
        this.SendEvent(new WebAccountDeleteEvent());
        new CancelAccountTAEvent().Track();
    }

    public void OnClickClose()
    {
        if (!isWaitingToQuit)
            CloseSelf();
    }

    public void OnBackKey() => OnClickClose();
}
