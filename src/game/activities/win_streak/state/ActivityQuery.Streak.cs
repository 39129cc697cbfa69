namespace Tovak.Common;

partial class ActivityQuery
{
    /// <summary>The entry announces the streak this many levels before it opens.</summary>
    const int AnnounceLevels = 10;

    public bool CheckStreakWinIsRunningQuery() => IsNearStreakUnlock(levelsAhead: 0);

    [Unused]
    public bool CheckStreakWinPopPanel() => !Model.IsWinStreakPanelPopped.Value && CheckHallWinStreakEntryShow();

    /// <summary>Whether the player has reached the level whose win is the first to count.</summary>
    public bool CheckHallWinStreakEntryShow() => IsNearStreakUnlock(levelsAhead: 1);

    public bool CheckHallWinStreakEntryShowComingSoon() => IsNearStreakUnlock(levelsAhead: 1 + AnnounceLevels);

    /// <summary>A player who has not yet chosen between cards and blocks on this computer sees the wins that came along from another.</summary>
    bool IsNearStreakUnlock(int levelsAhead) =>
        Game.CurGameType.Value != (int)GameType.Block
        && Game.GetLevelProgress() + levelsAhead >= GlobalFunc.instance.GetWinStreakUnlockLevel();

    /// <summary>Whether giving up the deal would cost the player wins. A level whose limit has run out cannot be given up any more.</summary>
    public bool HasStreakToLose() =>
        GetNowStreakTime() > 0 && CheckStreakWinIsRunningQuery() && !Game.mGameCardsData.IsOver && !PushMapDataQuery.instance.IsLevelOver();

    public bool CheckStreakWinIsLevelUpQuery() => GetAwardTime().Contains(GetNowStreakTime());

    public bool IsHaveNewStreakBuffLevel() => Game.GetIsSolitaireGame() && CheckStreakWinIsLevelUpQuery();

    public int GetNowStreakTime() => Model.NowStreakTime.Value;

    public int GetNowStreakLevel() => Model.GetStreakAwardLevel();

    public int[] GetAwardTime() => Model.AwardTime;

    public bool IsUseStreakBuff() => Model.IsUseWinStreakBuff.Value;

    /// <summary>Returns the index of the tank that the latest win went into.</summary>
    public int GetFillingTankIndex() => GetAwardTime().SkipLast(1).Count(wins => wins < GetNowStreakTime());

    /// <summary>Returns the wins that fill the tank of the latest win, and how full it is now and was before that win.</summary>
    public (int Threshold, float Now, float Before) GetStreakAwardLevelInfo()
    {
        int threshold = GetAwardTime()[GetFillingTankIndex()];
        float wins = GetNowStreakTime();
        return (threshold, wins / threshold, (wins - 1) / threshold);
    }
}
