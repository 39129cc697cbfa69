/*
 * Holds one decal record in editable form and builds a record from it again. Init copies the
 * lists, loads the texture of each part and gathers the texture names on offer.
 * GetCurThemeConfigData writes only the ids, names and colour, so the loaded textures and the
 * names on offer never reach the file.
 */
namespace Zanth;

/// <summary>An editable decal. The lists of its parts and of their textures are parallel.</summary>
public sealed class TruckThemeSerialized : Component
{
    /// <summary>
    /// Kept only to compare the effect colour when the record is read back.
    /// </summary>
    TruckThemeConfigData truckThemeConfigData = new();

    public int truckId;
    public string themeId = "",
        iconName = "";
    /// <summary>
    /// An index pairs a part with its texture, so entries must be added and removed in both lists
    /// together.
    /// </summary>
    public List<string> modelIds = [],
        textureName = [];
    public Color effectColor;

    /// <summary>The parts and their textures, as far as the vehicle has them.</summary>
    public ExDictionary<string, Texture?> modelTexMap = [];

    /// <summary>The textures to choose from.</summary>
    public List<string> allMateriaTextureName = [];

    public string ThemeIconPath => TruckFunc.GetTruckFilePath(truckId, "texture/themeIcon");
    public Sprite? ThemeIcon => Edited.FindIcon(ThemeIconPath, iconName);
    public string ModelTexturePath => TruckFunc.GetTruckFilePath(truckId, "texture/modelTexture");

    public void Init(int truckId, TruckThemeConfigData record)
    {
        this.truckId = truckId;
        truckThemeConfigData = record;
        themeId = record.themeId;
        iconName = record.iconPath;
        // The lists are copied, so that editing them leaves the loaded record as it was.
        modelIds = [.. record.relateModel];
        textureName = [.. record.textureName];
        effectColor = record.effectColor.ToColour(TruckFunc.EffectAlpha);
        // The binding reads truckId and both lists, so it has to follow their assignment.
        BindThemeTexture();
        LoadTextureName(ModelTexturePath);
    }

    /// <summary>
    /// The map does not follow the lists by itself and must be rebuilt after they change. A part
    /// beyond the end of textureName gets null.
    /// </summary>
    public void BindThemeTexture()
    {
        modelTexMap.Clear();
        foreach (var (i, modelId) in modelIds.Index())
            modelTexMap[modelId] = FindTargetModelTexture(textureName.ElementAtOrDefault(i));
    }

    Texture? FindTargetModelTexture(string? name) =>
        string.IsNullOrEmpty(name) ? null : Engine.Assets.Load<Texture>($"{ModelTexturePath}/{name}.png");

    /// <summary>
    /// Without a bundle for the vehicle the list is empty.
    /// </summary>
    public void LoadTextureName(string folder) =>
        allMateriaTextureName = [
            .. LoadAssetBundle.InstanceZanth.PreLoadAssetBundle(TruckFunc.GetTruckAssetBundleName(truckId))?.assetBundle?.NamesIn(folder)
                ?? [],
        ];

    /// <summary>
    /// The effect colour becomes four numbers, a channel of 1 being 255, unless the loaded list
    /// already reads as the same colour. Then that list is kept.
    /// </summary>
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
