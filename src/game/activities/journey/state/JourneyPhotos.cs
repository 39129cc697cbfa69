namespace Zanth;

/// <summary>The photos that some levels of the journey unlock.</summary>
public sealed class JourneyPhotos
{
    public static readonly string DEFAULT_UNLOCK_IMG_ID = "1";

    public List<string> unlockImgIds = [];

    /// <summary>The id of the photo that the player won last.</summary>
    public string curPushMapBgId = DEFAULT_UNLOCK_IMG_ID;
    public PlayerPrefsBooleanProperty haveNewPhotoLevel { get; private set; } = null!;

    /// <summary>The id of a photo that temporarily replaces the table background, or empty.</summary>
    public PlayerPrefsStringProperty playerTempPushMapThemeId { get; private set; } = null!;

    /// <summary>The ids of all photos, in the journey's order.</summary>
    public List<string> allImgs { get; } = [DEFAULT_UNLOCK_IMG_ID];

    /// <summary>Maps a level number to the id of its photo.</summary>
    public Dictionary<int, string> imgLevelMap { get; } = [];

    public void Load()
    {
        unlockImgIds = GameStorageTool.LoadJson(DataKeyConst.PUSH_MAP_UNLOCK_IMG_IDS, unlockImgIds);
        haveNewPhotoLevel = new(DataKeyConst.PUSH_MAP_HAVE_REPORT_PHOTO_COLLECTOR, false);
        curPushMapBgId = GameStorageTool.LoadString(
            DataKeyConst.PUSH_MAP_CUR_PUSH_MAP_BG_ID,
            unlockImgIds is [.., var last] ? last : DEFAULT_UNLOCK_IMG_ID
        );
        playerTempPushMapThemeId = new(DataKeyConst.PLAYER_TEMP_PUSH_MAP_THEME_ID, "");
    }

    public void Save()
    {
        GameStorageTool.SaveJson(DataKeyConst.PUSH_MAP_UNLOCK_IMG_IDS, unlockImgIds);
        GameStorageTool.SaveString(DataKeyConst.PUSH_MAP_CUR_PUSH_MAP_BG_ID, curPushMapBgId);
    }

    /// <summary>
    /// Collects the photos of each map, up to the level group that the player is in, and finds the one that he won last. A cloud save brings
    /// only his level, and a new version may bring photos to levels that he has passed.
    /// </summary>
    public void Collect(PushMapConfigData pushMapConfigData, int completeLevel)
    {
        allImgs.Clear();
        allImgs.Add(DEFAULT_UNLOCK_IMG_ID);
        imgLevelMap.Clear();
        int levels = 0;
        foreach (var map in pushMapConfigData.actData.Values)
        foreach (var group in map.levelGroup ?? [])
        {
            foreach (var (level, id) in (group.imgLevel ?? []).Zip(group.imgIds ?? []))
            {
                allImgs.Add(id);
                imgLevelMap[level] = id;
            }
            levels += group.levelCount;
            if (levels > completeLevel)
                break;
        }
        int lastWon = imgLevelMap.Keys.Where(level => level <= completeLevel).DefaultIfEmpty().Max();
        curPushMapBgId = imgLevelMap.GetValueOrDefault(lastWon, curPushMapBgId);
    }
}
