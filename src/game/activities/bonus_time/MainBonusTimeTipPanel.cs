/*
 * Opening starts a routine that shows the seconds left, and the panel closes itself when they run
 * out. The close button and the back key end it sooner.
 */
namespace Zanth.Common;

/// <summary>Explains the running bonus time and counts it down.</summary>
public sealed class MainBonusTimeTipPanel : UIPanel, IBackKeyHandler
{
    public Text text_des = null!,
        text_countDown = null!;

    protected override void OnOpen(IUIData? uiData)
    {
        text_des.Value = Localization_Zanth.Format("bonus_time_des", BonusTimeQuery.instance.Hours);
        Hold(nameof(CountDown), StartRoutine(CountDown()).Stop);
    }

    IEnumerator CountDown()
    {
        int duration;
        do
        {
            duration = BonusTimeQuery.instance.GetBonusTimeLastTimeQuery();
            // The time left is read anew each round and may be negative, so it is clamped: from 1
            // the text goes to 0, stays for a second, and then the panel closes.
            text_countDown.Value = TimeUtils_Zanth.FormatTime_Zanth(Math.Max(0, duration));
            yield return Wait.RealSeconds(1);
        } while (duration > 0);
        CloseSelf();
    }

    /// <param name="type">0 closes the panel.</param>
    public void OnClickBtn(int type)
    {
        if (type == 0)
            CloseSelf();
    }

    public void OnBackKey() => CloseSelf();
}
