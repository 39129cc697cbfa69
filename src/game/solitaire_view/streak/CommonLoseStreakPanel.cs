/*
 * Shows how far the win streak has come and lets the player keep the deal or give it up. OnOpen
 * stores the caller's request in asked, fills the view from it and from the streak queries, and
 * starts the countdown routine, whose end makes the action button interactable. OnClickAction then
 * hands the stored request to GiveUpDeal, while the other exits close the panel without using it.
 */
namespace Zanth;

/// <summary>
/// Warns that giving up the deal ends the win streak. The button that does so works only after a countdown, and the streak ends only when
/// the table has accepted the next deal.
/// </summary>
public sealed class CommonLoseStreakPanel : UIPanel, ICanGetModel, ICanSendEvent, IBackKeyHandler
{
    const int CountdownSeconds = 3;

    public Image img_oilTank = null!;
    public Slider progress = null!;
    public Text text_barProcess = null!,
        text_streak = null!,
        text_next = null!,
        text_describe = null!,
        text_countDown = null!;
    public LocalizationText_Zanth text_action = null!;
    public ScaleAniBtn_Zanth_Zanth btn_action = null!;
    public SceneObject ctn_countDown = null!;

    /// <summary>
    /// Never null: opening without matching data falls back to a default request.
    /// </summary>
    CommonLoseStreakPanelData asked = new();

    static ActivityQuery Query => ActivityQuery.Instance;

    protected override void OnOpen(IUIData? uiData)
    {
        asked = uiData as CommonLoseStreakPanelData ?? new();
        this.CloseWithDeal();
        ShowStreak();
        ShowAction();
        new BuffInterruptTAEvent().Track();
        StartRoutine(CountDown());
    }

    void ShowStreak()
    {
        int wins = Query.GetNowStreakTime();
        int target = this.GetModel<ActivityModel>().GetStreakTaskLevel();
        // Pictures the level after the current one, capped at the number of award levels once the
        // last is reached.
        img_oilTank.Sprite = TankPictures.Whole(Math.Min(Query.GetNowStreakLevel() + 1, Query.GetAwardTime().Length), isOpen: true);
        text_streak.Value = Localization_Zanth.Format("streak_title", wins);
        text_next.Value = wins < target ? Localization_Zanth.Format("streak_next", target - wins) : "";
        text_barProcess.Value = $"{Math.Min(wins, target)}/{target}";
        // The cast prevents integer division: 2 wins of 5 fill .4 of the bar, not 0.
        progress.Value = Math.Min(1, (float)wins / target);
    }

    void ShowAction()
    {
        // The key labels the button and is quoted in the description, so both name the same
        // action. Only the label turns to replay when the journey has no other deal; the request
        // keeps its type.
        string key = asked.dealType switch
        {
            DealType.Random => "common_random",
            DealType.Replay => "common_replay",
            _ when PushMapDataQuery.instance.HasOnlyThisDeal() => "common_replay",
            _ => "common_nd",
        };
        text_action.ChangeKey_Zanth(key);
        text_describe.Value = Localization_Zanth.Format("Lose_Streak_Tip", Emphasised("streak_progress"), Emphasised(key));
    }

    static string Emphasised(string key) => $"<color=#226465>{Localization_Zanth.GetString_Zanth(key)}</color>";

    IEnumerator CountDown()
    {
        // Zero is shown for a second too, so 3, 2, 1, 0 keep the button waiting about four
        // seconds.
        for (int left = CountdownSeconds; left >= 0; left--)
        {
            text_countDown.Value = LocalTimes.Seconds(left);
            yield return Wait.Seconds(1);
        }
        ctn_countDown.SetActive(false);
        btn_action.Interactable = true;
    }

    public void OnClickAction()
    {
        if (!btn_action.Interactable)
            return; // A grey button still reports its taps.
        var entrance = asked.dealType switch
        {
            DealType.Replay => DealEntrance.LoseWinStreakPanel_Replay,
            DealType.Random => DealEntrance.GamePanel_Random,
            _ => DealEntrance.LoseWinStreakPanel_NewDeal,
        };
        // On refusal the panel stays open with the streak untouched, so the player can tap again.
        if (!GameDataDealController.instance.GiveUpDeal(asked.dealType, asked.gameMode, entrance, asked.prepare))
            return;
        new BuffInterruptSelectionTAEvent { buffselectiontype = BuffInterruptSelectionTAEvent.GivesUp }.Track();
        KlondikeLogicalController.OnScreen?.gameWinStreakActController.ClearStreakWinTimeCommand();
        CloseSelf();
    }

    public void OnClickContinue()
    {
        new BuffInterruptSelectionTAEvent { buffselectiontype = BuffInterruptSelectionTAEvent.KeepsPlaying }.Track();
        CloseSelf();
    }

    /// <summary>
    /// Unlike OnClickContinue, tracks no selection.
    /// </summary>
    public void OnClickClose() => CloseSelf();

    public void OnBackKey() => CloseSelf();
}
