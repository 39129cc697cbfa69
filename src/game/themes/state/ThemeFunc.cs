namespace Zanth;

/// <summary>Loads the theme configs and looks themes up.</summary>
public sealed class ThemeFunc : OncePerRun<ThemeFunc>
{
    /// <summary>The screen's width in points from which on the table is wide. Its least height is 1920.</summary>
    const float WideTableFrom = 1400;

    Dictionary<string, ThemeData> mThemeBgConfigData = [],
        mThemeCardFaceConfigData = [],
        mThemeCardBackConfigData = [];

    ThemeFunc() => RefreshConfigData();

    public void RefreshConfigData()
    {
        mThemeBgConfigData = Load(ConfigName.ThemeBg);
        mThemeCardFaceConfigData = Load(ConfigName.ThemeCardFace);
        mThemeCardBackConfigData = Load(ConfigName.ThemeCardBack);
    }

    static Dictionary<string, ThemeData> Load(string name) => ConfigFunc.instance.LoadConfig<ThemeConfigData>(name)?.data ?? [];

    public Dictionary<string, ThemeData>? GetThemeDataMapByThemeType(ThemeType type) =>
        type switch
        {
            ThemeType.Bg => mThemeBgConfigData,
            ThemeType.CardBack => mThemeCardBackConfigData,
            ThemeType.CardFace => mThemeCardFaceConfigData,
            _ => null,
        };

    public List<ThemeData> GetAllThemeDataByThemeType(ThemeType type) =>
        [.. (GetThemeDataMapByThemeType(type) ?? mThemeBgConfigData).Values.Order()];

    /// <summary>Returns a theme, or null for an id that a newer config has dropped.</summary>
    public ThemeData? GetThemeData(ThemeType type, string id) => GetThemeDataMapByThemeType(type)?.GetValueOrDefault(id);

    /// <summary>
    /// Whether the table shows its wide background. In upright windows from 3:4 on, the other one would be so large that the bar with the tools
    /// covers half of its drawing.
    /// </summary>
    public static bool IsTableWide => Engine.Screen.WidthWithoutFooter >= WideTableFrom;

    /// <summary>Loads a table background that ships with the game, in the shape of the window.</summary>
    public static Sprite? LoadTable(string id) => LoadTable(id, IsTableWide);

    public static Sprite? LoadTable(string id, bool isWide) =>
        ResLoad_Zanth.InstanceZanth.GetAssetCache_Zanth_Zanth<Sprite>(
            $"background/mainBg/{(isWide ? "wide" : "big")}/bg{id}.png",
            AssetBundleRes.BackgroundAb
        );

    public bool IsThemeDownloaded(ThemeType type, string id)
    {
        if (GetThemeData(type, id) is not { } theme)
            return false;
        var files = LoadImageMgr_Zanth.InstanceZanth;
        return theme.isLocal
            || (theme.isAb ? File.Exists(files.GetBundlePath(theme.resUrl)) : files.GetPersistentFilePath(theme.resUrl) != "");
    }

    public bool IsThemeIconDownloaded(ThemeType type, string id) =>
        GetThemeData(type, id) is { } theme
        && (theme.iconUrl == "" || LoadImageMgr_Zanth.InstanceZanth.GetPersistentFilePath(theme.iconUrl) != "");
}
