namespace Zanth;

/// <summary>A decal. Its lists run side by side: each part has its own picture.</summary>
public sealed class TruckThemeConfigData
{
    public string themeId = "";
    public List<string> relateModel = [],
        textureName = [];
    public string iconPath = "";

    /// <summary>Of the mist while it is put on: red, green, blue and maybe alpha, to 255.</summary>
    public List<int> effectColor = [];
}

/// <summary>A paint. Channels go to 255.</summary>
public sealed class TruckColorConfigData
{
    public string colorId = "";

    /// <summary>Red, green, blue; then, in thousandths, strength of the texture, coat, metal, smoothness.</summary>
    public List<int> rgb = [];
    public List<int> effectRgb = [],
        emissionRgb = [],
        platingRgb = [];
    public bool activeEmission;
    public string iconName = "";

    /// <summary>0 stands for opaque.</summary>
    public float ColorAlpha;
}

/// <summary>A finish of bright metal, in thousandths.</summary>
public sealed class TruckMetallicConfigData
{
    public string metallicId = "";
    public int mainTexMetInt,
        mainTexIntRatio,
        smoothSideInt,
        coatMask;
    public string iconName = "";
}
