namespace Zanth;

/// <summary>A decal. Its two lists are parallel: each part has its own texture.</summary>
public sealed class TruckThemeConfigData
{
    public string themeId = "";
    public List<string> relateModel = [],
        textureName = [];
    public string iconPath = "";

    /// <summary>The colour of the spray effect, as RGB or RGBA from 0 to 255.</summary>
    public List<int> effectColor = [];
}

/// <summary>A paint. Colour channels range from 0 to 255.</summary>
public sealed class TruckColorConfigData
{
    public string colorId = "";

    /// <summary>Holds red, green and blue, then texture strength, clear coat, metalness and smoothness in thousandths.</summary>
    public List<int> rgb = [];
    public List<int> effectRgb = [],
        emissionRgb = [],
        platingRgb = [];
    public bool activeEmission;
    public string iconName = "";

    /// <summary>The paint's alpha, where 0 means opaque.</summary>
    public float ColorAlpha;
}

/// <summary>A metal finish. Its values are in thousandths.</summary>
public sealed class TruckMetallicConfigData
{
    public string metallicId = "";
    public int mainTexMetInt,
        mainTexIntRatio,
        smoothSideInt,
        coatMask;
    public string iconName = "";
}
