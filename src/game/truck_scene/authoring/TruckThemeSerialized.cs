namespace Zanth;

/// <summary>An editable decal. The lists of its parts and of their textures are parallel.</summary>
public sealed class TruckThemeSerialized : Component
{
    TruckThemeConfigData truckThemeConfigData = new();

    public int truckId;
    public string themeId = "",
        iconName = "";
    public List<string> modelIds = [],
        textureName = [];
    public Color effectColor;

    public string ThemeIconPath => TruckFunc.GetTruckFilePath(truckId, "texture/themeIcon");
    public string ModelTexturePath => TruckFunc.GetTruckFilePath(truckId, "texture/modelTexture");

    public void Init(int truckId, TruckThemeConfigData record)
    {
        this.truckId = truckId;
        truckThemeConfigData = record;
        themeId = record.themeId;
        iconName = record.iconPath;
        modelIds = [.. record.relateModel];
        textureName = [.. record.textureName];
        effectColor = record.effectColor.ToColour(TruckFunc.EffectAlpha);
    }

    public TruckThemeConfigData GetCurThemeConfigData() =>
        new()
        {
            themeId = themeId,
            iconPath = iconName,
            relateModel = [.. modelIds],
            textureName = [.. textureName],
            effectColor = Edited.OrLoaded(
                Edited.Rgba(effectColor),
                truckThemeConfigData.effectColor,
                static n => n.ToColour(TruckFunc.EffectAlpha)
            ),
        };
}
