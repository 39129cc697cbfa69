using Zanth.Common;

namespace Zanth;

public enum ThemeType
{
    Unknown = -1,
    Bg = 1,
    CardBack = 2,
    CardFace = 3,
}

/// <summary>One way to dress the table's ground, the card backs or the card faces.</summary>
public sealed class ThemeData : IComparable<ThemeData>
{
    public string id = "";
    public ThemeType themeType;
    public int sortOrder;

    /// <summary>Shipped with the game: nothing to download.</summary>
    public bool isLocal;

    /// <summary>What is downloaded is a bundle, not a picture.</summary>
    public bool isAb;

    /// <summary>Must be unlocked by an advert.</summary>
    public bool isAdRewardOnly;
    public bool isBeauty;
    public int size;
    public string resUrl = "";

    /// <summary>Empty when the icon is built in.</summary>
    public string iconUrl = "";
    public bool isLock;

    public int CompareTo(ThemeData? other) => other == null ? 1 : sortOrder.CompareTo(other.sortOrder);
}

[ConfigRecord("themeBg")]
[ConfigRecord("themeCardBack")]
[ConfigRecord("themeCardFace")]
public sealed class ThemeConfigData : ConfigWithVersion
{
    public Dictionary<string, ThemeData> data = [];
}
