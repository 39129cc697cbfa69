namespace Zanth;

public enum StripType
{
    /// <summary>Each token takes one layer off the picture.</summary>
    Strip,

    /// <summary>Each token is a magnifier, with which the player finds one hidden item.</summary>
    Explore,
}

/// <summary>The tokens on the cards. Only the numbers matter: they name the sprites "strip_token_N" and the layers "cloth_N".</summary>
public enum StripClothType
{
    Tops = 1,
    Shirt,
    Skirt,
    Stocking,
    Dress,
    Hat,
    Tie,
    NormalMagnifier,
    PlusMagnifier,
    Belt,
    Scarf,
}

/// <summary>The items that can be hidden. The numbers name the sprites "strip_hidden_N".</summary>
public enum StripHiddenItemType
{
    Lipstick = 1,
    Box,
    Pencil,
    Nail,
    Watch,
    Perfume,
    Earrings,
    Glasses,
    Ring,
    JewelRing,
    Pendant,
    Comb,
    Hairpin,
    Bow,
    Mirror,
}

public static class StripConst
{
    public const string DEFAULT_STRIP_ID = "1";

    /// <summary>The values of a magnifier state. The plus magnifier sees through more layers.</summary>
    public const int NoMagnifier = 0,
        NormalMagnifier = 1,
        PlusMagnifier = 2;

    public static int MagnifierOf(int token) => token == (int)StripClothType.PlusMagnifier ? PlusMagnifier : NormalMagnifier;
}

/// <summary>The hidden pictures by id, in the order in which the player reaches them.</summary>
[ConfigRecord(Name)]
public sealed class StripConfig : ConfigWithVersion, ICheckedConfig
{
    public const string Name = "common/strip";

    public Dictionary<string, StripConfigData> data = [];

    public IEnumerable<ConfigFault> FindFaults()
    {
        foreach (var (id, picture) in data)
            if (!int.TryParse(id, out int number) || number < 0 || picture?.id != id)
                yield return new($"data.{id}", "the key must be a number, and equal to the row's id");
            else if (!picture.CanBeWon)
                yield return new($"data.{id}.token", "each layer needs its token, and each hidden item a magnifier of its kind");
    }
}

public sealed class StripConfigData
{
    public string id = "";

    /// <summary>The number of won deals after which the picture is reached.</summary>
    public int needLevel;

    /// <summary>The cloth types of the layers that come off.</summary>
    public List<int> changeParts = [];

    /// <summary>1 when the picture is unlocked by a rewarded advert.</summary>
    public int needAdUnlock;
    public StripType stripType;

    /// <summary>The tokens of the picture's deal, from the lowest card to the highest.</summary>
    public List<int> token = [];

    /// <summary>One entry for each hidden item: the magnifier state that shows it, and its <see cref="StripHiddenItemType"/>.</summary>
    public List<int[]> exParam = [];

    /// <summary>One entry for each layer over hidden items: its cloth type, and the lowest magnifier state that sees through it.</summary>
    public List<int[]> clothDepth = [];
    public string prefabPath = "",
        abName = "";

    /// <summary>The download address of the bundle; empty when it ships with the game.</summary>
    public string abUrl = "";

    internal string Bundle => abName + ".ab";
    internal bool IsExplore => stripType == StripType.Explore;
    internal int StepCount => IsExplore ? exParam.Count : changeParts.Count;

    internal int MagnifierFor(int itemIndex) => exParam[itemIndex][0];

    internal int ItemTypeOf(int itemIndex) => exParam[itemIndex][1];

    /// <summary>Whether the tokens match the steps. A spare magnifier would start a search that can never end.</summary>
    internal bool CanBeWon =>
        this is { token.Count: <= GameCardFunc.CardsOfSuit, changeParts: not null, exParam: not null, clothDepth: not null }
        && exParam.Concat(clothDepth).All(static pair => pair is [_, _])
        && (
            IsExplore
                ? token.Select(StripConst.MagnifierOf).Order().SequenceEqual(exParam.Select(static item => item[0]).Order())
                : token.Order().SequenceEqual(changeParts.Order())
        );
}
