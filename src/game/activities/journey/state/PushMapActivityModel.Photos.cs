namespace Zanth;

// This part passes on what the journey's photos are asked for.

partial class PushMapActivityModel
{
    public static readonly string DEFAULT_UNLOCK_IMG_ID = JourneyPhotos.DEFAULT_UNLOCK_IMG_ID;

    readonly JourneyPhotos photos = new();

    public List<string> unlockImgIds
    {
        get => photos.unlockImgIds;
        set => photos.unlockImgIds = value;
    }

    /// <summary>The id of the photo that the player won last.</summary>
    public string curPushMapBgId
    {
        get => photos.curPushMapBgId;
        set => photos.curPushMapBgId = value;
    }
    public PlayerPrefsBooleanProperty haveNewPhotoLevel => photos.haveNewPhotoLevel;

    /// <summary>The id of a photo that temporarily replaces the table background, or empty.</summary>
    public PlayerPrefsStringProperty playerTempPushMapThemeId => photos.playerTempPushMapThemeId;

    /// <summary>The ids of all photos, in the journey's order.</summary>
    public List<string> allImgs => photos.allImgs;

    /// <summary>Maps a level number to the id of its photo.</summary>
    public Dictionary<int, string> imgLevelMap => photos.imgLevelMap;

    public void SaveUnlockImg() => photos.Save();

    /// <summary>Whether the player has completed the level of a photo.</summary>
    public bool HasWon(string photoId) => imgLevelMap.Any(photo => photo.Value == photoId && photo.Key <= pushMapUserData.completeLevel);

    /// <summary>Whether the level that was won last has brought a photo.</summary>
    public bool HasJustWonPhoto => imgLevelMap.ContainsKey(pushMapUserData.completeLevel);

    /// <summary>How many levels are still to be won for the next photo, or null after the last one.</summary>
    public int? WinsToNextPhoto =>
        imgLevelMap.Keys.Select(level => (int?)level - pushMapUserData.completeLevel).Where(static wins => wins > 0).Min();

    public string? GetLevelImg(int levelIndex) => imgLevelMap.GetValueOrDefault(levelIndex);

    public void InitPushMapConfigData(PushMapConfigData pushMapConfigData) =>
        photos.Collect(pushMapConfigData, pushMapUserData.completeLevel);
}
