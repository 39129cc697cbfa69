/*
 * Shows one calendar day of the daily challenge as either its number or a completion mark,
 * depending on what the game model's dailyChallenge says about the date. InitItem sets the date
 * and draws the cell through UpdateView; ShowOnBtn later hands that same date to
 * GameModel.currDaily, so InitItem has to come first.
 */
using System.Globalization;

namespace Zanth;

/// <summary>One day of the daily challenge's calendar.</summary>
public sealed class MainDailyItem : UIPanel, ICanGetModel
{
    static readonly Color unavailable = new(0x72 / 255f, 0x34 / 255f, 0x41 / 255f, 1);

    public SceneObject Bg = null!,
        Choose = null!,
        Complete = null!;
    public Text Num = null!;
    public ScaleAniBtn_Zanth_Zanth Btn = null!;

    DateTime date;
    bool isPlay;

    [Unused]
    public void InitItem(int num, int year, int month)
    {
        // The day must exist in the month: DateTime throws ArgumentOutOfRangeException for 30
        // February, for example.
        date = new(year, month, num);
        UpdateView();
    }

    public void UpdateView()
    {
        Num.Value = $"{date.Day}";
        isPlay = this.GetModel<GameModel>().dailyChallenge.IsPlayed(date);
        Complete.SetActive(isPlay);
        Num.Object.SetActive(!isPlay);
    }

    /// <summary>Whether the day's deal has been won.</summary>
    [Unused]
    public bool GetIsPlay() => isPlay;

    public void ShowOnBtn()
    {
        Choose.SetActive(true);
        this.GetModel<GameModel>().currDaily = date;
    }

    [Unused]
    public void HideOnBtn() => Choose.SetActive(false);

    [Unused]
    public void SetCompleteActive()
    {
        Complete.SetActive(false);
        Num.Object.SetActive(true);
    }

    [Unused]
    public void ChangeGrey()
    {
        Bg.SetActive(false);
        Btn.Enabled = false;
        Num.Color = unavailable;
    }

    [Unused]
    public void HideAll()
    {
        Bg.SetActive(false);
        Num.Object.SetActive(false);
    }
}
