namespace Zanth;

// Each computer is granted the same awards of the week. The player is shown each of them once, on whichever computer he sees it first.

partial class ActivityModel
{
    /// <summary>The week awards that were granted, but that the player has not been shown yet, with the time of the claim that reached them.</summary>
    public Dictionary<int, long> UnseenWeekAwards = [];

    /// <summary>The same for those that he was shown on any computer. An award can be reached again in another week.</summary>
    public Dictionary<int, long> SeenWeekAwards = [];

    void LoadWeekAwardsToShow()
    {
        UnseenWeekAwards = GameStorageTool.LoadJson(DataKeyConst.UnseenWeekAwards, UnseenWeekAwards);
        SeenWeekAwards = GameStorageTool.LoadJson(DataKeyConst.SeenWeekAwards, SeenWeekAwards);
    }

    public void AddUnseenWeekAward(int id, long time)
    {
        if (UnseenWeekAwards.TryAdd(id, time))
            SaveWeekAwardsToShow();
    }

    public bool HasSeenWeekAward(int id, long time) =>
        SeenWeekAwards.TryGetValue(id, out long seen) && (seen >= time || ServerTimeManager.Instance.IsSameWeek(seen, time));

    /// <summary>Notes awards that the player was shown here or on another computer, and drops them from those that wait to be shown.</summary>
    public void NoteSeenWeekAwards(IEnumerable<KeyValuePair<int, long>> awards)
    {
        foreach (var (id, time) in awards)
            SeenWeekAwards[id] = Math.Max(time, SeenWeekAwards.GetValueOrDefault(id));
        foreach (var (id, time) in UnseenWeekAwards.ToArray())
            if (HasSeenWeekAward(id, time))
                UnseenWeekAwards.Remove(id);
        SaveWeekAwardsToShow();
    }

    void SaveWeekAwardsToShow()
    {
        GameStorageTool.SaveJson(DataKeyConst.UnseenWeekAwards, UnseenWeekAwards);
        GameStorageTool.SaveJson(DataKeyConst.SeenWeekAwards, SeenWeekAwards);
    }
}
