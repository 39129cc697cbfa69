/*
 * Redraws the streak button from the current progress, at the start and after each of three
 * events. InitShow takes everything it shows from ActivityQuery and keeps no state of its own.
 * With the unlock at level 20, the button is announced from progress 9 and open from progress 19.
 */
namespace Zanth;

/// <summary>The win streak's entry in the hall and on the card table. Shortly before the unlock it only tells the level.</summary>
public sealed class WidgetActivityEntry : Component
{
    public SceneObject button = null!,
        ctn_comingSoon = null!;
    public Image img_activityEntry = null!;
    public Text text_label = null!;
    public SpeechBubble ctn_bubble = null!;

    /// <summary>The picture of each buff level, from level 0 on.</summary>
    public List<Sprite> buffEntryList = [];

    static ActivityQuery Query => ActivityQuery.Instance;
    static int UnlockLevel => GlobalFunc.instance.GetWinStreakUnlockLevel();

    protected override void OnCreate()
    {
        this.Hear<RefreshStreakEntryIconEvent>(_ => InitShow());
        this.Hear<CloudCopyAppliedEvent>(_ => InitShow());
        this.Hear<LocalizationSwitchLanguageEvent>(_ => InitShow());
    }

    protected override void OnStart() => InitShow();

    public void InitShow()
    {
        bool isOpen = Query.CheckHallWinStreakEntryShow();
        HallEntries.Show(this, button, Query.CheckHallWinStreakEntryShowComingSoon());
        ctn_comingSoon.SetActive(!isOpen);
        // The level counts the thresholds reached: 8 wins reach 3, 5 and 8, which gives level 3. A
        // level beyond the list takes the last picture, so the list needs at least one.
        img_activityEntry.Sprite = buffEntryList[Math.Min(Query.GetNowStreakLevel(), buffEntryList.Count - 1)];
        text_label.Value = isOpen
            ? Localization_Zanth.Format("hall_streak", Query.GetNowStreakTime())
            : Localization_Zanth.Format("push_map_level_title", UnlockLevel);
    }

    public void OnClickActivityEntry()
    {
        // Asked anew at the click, so the answer follows the progress of that moment.
        if (Query.CheckHallWinStreakEntryShow())
            UIKit.OpenPanel(UICfg.CommonBuffActivityPanel);
        else
            ctn_bubble.Show(Localization_Zanth.Format("common_lv_unlock", UnlockLevel));
    }
}
