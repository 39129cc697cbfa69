namespace Zanth;

/// <summary>The player's saved choice of themes.</summary>
public sealed class UserThemeData
{
    public string curBgId = "1",
        curCardBackId = "1",
        curCardFaceId = "1";

    /// <summary>The keys are the backgrounds unlocked by adverts. The values are unused.</summary>
    public Dictionary<string, bool> curUnlockBgIds = [];

    /// <summary>Gets or sets the id of the chosen theme of a type.</summary>
    public string this[ThemeType type]
    {
        get =>
            type switch
            {
                ThemeType.Bg => curBgId,
                ThemeType.CardBack => curCardBackId,
                _ => curCardFaceId,
            };
        set
        {
            switch (type)
            {
                case ThemeType.Bg:
                    curBgId = value;
                    break;
                case ThemeType.CardBack:
                    curCardBackId = value;
                    break;
                case ThemeType.CardFace:
                    curCardFaceId = value;
                    break;
            }
        }
    }
}

public sealed class ThemeModel : AbstractModel
{
    public const string DefaultUnlockRewardBgId = "1";

    public UserThemeData userThemeData { get; private set; } = new();

    /// <summary>Whether the player has chosen a background by hand.</summary>
    public PlayerPrefsBooleanProperty HavePlayerSelfSetBg { get; private set; } = null!;

    protected override void OnInit()
    {
        userThemeData = GameStorageTool.LoadJson(
            DataKeyConst.USER_THEME_DATA,
            new UserThemeData { curUnlockBgIds = { [DefaultUnlockRewardBgId] = true } }
        );
        HavePlayerSelfSetBg = new("_HavePlayerSelfSetBg", false);
    }

    protected override void OnClear() { }

    public bool IsBgUnlocked(string bgId) => userThemeData.curUnlockBgIds.ContainsKey(bgId);

    public void SaveUserThemeData() => GameStorageTool.SaveJson(DataKeyConst.USER_THEME_DATA, userThemeData);
}
