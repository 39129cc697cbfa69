namespace Zanth;

public enum ThemeType
{
    Unknown = -1,
    Bg = 1,
    CardBack = 2,
    CardFace = 3,
}

/// <summary>One theme: a table background, a card back or a set of card faces.</summary>
public sealed class ThemeData : IComparable<ThemeData>
{
    public string id = "";
    public ThemeType themeType;
    public int sortOrder;

    /// <summary>Whether the theme ships with the game and needs no download.</summary>
    public bool isLocal;

    /// <summary>Whether the download is an asset bundle rather than an image.</summary>
    public bool isAb;

    /// <summary>Whether the player must watch an advert to unlock the table. Cards are free.</summary>
    public bool isAdRewardOnly;
    public bool isBeauty;
    public int size;
    public string resUrl = "";

    /// <summary>The icon's URL, or empty when the icon is built in.</summary>
    public string iconUrl = "";
    public bool isLock;

    public int CompareTo(ThemeData? other) => other == null ? 1 : sortOrder.CompareTo(other.sortOrder);
}

[ConfigRecord(ConfigName.ThemeBg)]
[ConfigRecord(ConfigName.ThemeCardBack)]
[ConfigRecord(ConfigName.ThemeCardFace)]
public sealed class ThemeConfigData : ConfigWithVersion, ICheckedConfig
{
    public Dictionary<string, ThemeData> data = [];

    public IEnumerable<ConfigFault> FindFaults() =>
        [
            .. data.Require(
                nameof(ThemeData.resUrl),
                ContentHost.AddressRule,
                static (_, theme) => ContentHost.IsAddress(theme.resUrl) && ContentHost.IsAddress(theme.iconUrl)
            ),
            .. data.Require(
                nameof(ThemeData.isAdRewardOnly),
                "an advert can only unlock a table",
                static (_, theme) => theme.themeType == ThemeType.Bg || !theme.isAdRewardOnly
            ),
        ];
}
