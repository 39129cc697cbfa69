/// <summary>Answers questions about the hidden pictures.</summary>
public sealed class StripDataQuery : OncePerRun<StripDataQuery>, ICanGetModel
{
    StripDataQuery() { }

    StripUserData Data => this.GetModel<StripModel>().GetCurStripUserData();

    public StripConfigData CurrentPicture => StripFunc.instance.GetStripConfigData(Data.curStripId);
    public bool IsPictureDeal => this.GetModel<GameModel>().gameMode == GameMode.Strip;

    public string GetCurStripIDQuery() => CurrentPicture.id;

    public bool IsStripUnlockQuery(string stripId) => Data.unlockStripData.ContainsKey(stripId);

    public bool IsStripCompleteQuery(string stripId) => Data.completeStripData.ContainsKey(stripId);

    /// <summary>Returns the wins that are still missing; 0 or less once the picture is reached.</summary>
    public int GetStripLevelReachNeedLevelCountQuery(string stripId) =>
        StripFunc.instance.GetStripConfigData(stripId).needLevel - Data.stripLevelCount;

    /// <summary>Whether the player has reached a picture and never begun one.</summary>
    public bool IsNews() =>
        this.GetModel<StripModel>().haveReportFirstTimeStartStripMap.Count == 0
        && StripFunc.instance.Pictures.Any(picture => picture.needLevel <= Data.stripLevelCount);

    public bool IsStripNeedDownloadQuery(string stripId) =>
        StripFunc.instance.GetStripConfigData(stripId) is { abUrl.Length: > 0 } picture
        && !AssetBundleUtility.CheckPersistentFileExists(picture.Bundle);

    public bool IsStripLevelHaveRedPointQuery(string stripId) => Data.stripLevelToRedPointData.GetValueOrDefault(stripId);

    // ---- the picture in play ----

    public bool IsItemBeFoundQuery(int index) => Data.itemIndexToFindStateMap.ContainsKey(index);

    /// <summary>Returns the tokens of the current picture, one for each step.</summary>
    [Unused]
    public List<int> GetCurStripLevelClothDataQuery() => CurrentPicture.IsExplore ? CurrentPicture.token : CurrentPicture.changeParts;

    /// <summary>Returns the number of layers that have come off, or of items that have been found.</summary>
    public int GetStripProgressQuery() => CurrentPicture.IsExplore ? Data.itemIndexToFindStateMap.Count : Data.stripedCloth.Count;

    public Sprite? GetStripProgressIconByIndex(int index)
    {
        var picture = CurrentPicture;
        if (!picture.IsExplore)
            return StripFunc.ClothSprite(Data.stripedCloth[index]);
        int item = Data.itemIndexToFindStateMap.Keys.ElementAt(index);
        return item < picture.exParam.Count ? StripFunc.HiddenSprite(picture.ItemTypeOf(item)) : null;
    }

    /// <summary>Returns the magnifier in the player's hand. There is none outside a picture's deal.</summary>
    public int GetMagnifierStateQuery() => IsPictureDeal ? Data.magnifierState : StripConst.NoMagnifier;

    public int GetCurStripMagnifierState() => GetMagnifierStateQuery();

    public bool CheckStripWinQuery() =>
        IsPictureDeal
        && (
            CurrentPicture.IsExplore
                ? Data.itemIndexToFindStateMap.Count >= CurrentPicture.exParam.Count
                : CurrentPicture.changeParts.All(Data.stripedCloth.Contains)
        );
}
