namespace Zanth;

// This part looks up the options of steps: parts, decals, paints and metals.
public sealed partial class TruckFunc
{
    /// <summary>The alpha of a spray effect whose config gives none.</summary>
    internal const int EffectAlpha = 125;

    /// <summary>Returns a part's config row, or a default row for a part that has none.</summary>
    public TruckPartConfigData GetTruckPartConfigData(int truckId, string partId) =>
        GetTruckAllPartData(truckId).GetValueOrDefault(partId) ?? new() { modelId = partId };

    /// <summary>Returns a part's icon name. The id "0" means no part.</summary>
    public string GetIconPathByModelId(int truckId, string modelId)
    {
        if (modelId == "0")
            return "0";
        return Part(modelId, truckId).iconName;
    }

    /// <summary>Returns the colour id that a part takes when the player chooses the given colour.</summary>
    public string GetTruckPartCustomizedColor(int truckId, string partId, string colorId) =>
        GetTruckPartConfigData(truckId, partId).colorMap.Find(pair => colorId != "" && pair[0] == colorId)?[1] ?? colorId;

    public TruckThemeConfigData GetTruckThemeConfigData(int truckId, string themeId)
    {
        CheckTruckThemeThrowException(truckId, themeId);
        return GetTruckAllThemeData(truckId)[themeId];
    }

    public Color GetThemColorByTruckIdAndThemeId(int truckId, string themeId) =>
        GetTruckThemeConfigData(truckId, themeId).effectColor.ToColour(EffectAlpha);

    TruckColorConfigData Paint(int truckId, string colorId) =>
        GetTruckAllColorData(truckId).GetValueOrDefault(colorId)
        ?? throw new KeyNotFoundException($"{GetTruckConfigPath(truckId, "color")}: there is no \"{colorId}\"");

    public TruckColorData GetTruckColorByTruckIdAndColorId(int truckId, string colorId) => TruckColorData.Of(Paint(truckId, colorId));

    public Color GetTruckColorEffectColorByTruckIdAndColorId(int truckId, string colorId) =>
        Paint(truckId, colorId).effectRgb.ToColour(EffectAlpha);

    public string GetTruckColorIconNameByTruckIdAndColorId(int truckId, string colorId) => Paint(truckId, colorId).iconName;

    public TruckMetallicConfigData? GetTruckMetallicConfigData(int truckId, string metallicId) =>
        GetTruckAllMetallicData(truckId).GetValueOrDefault(metallicId);

    /// <summary>Returns a metal finish from the vehicle's bundle, or else from the vehicle table by option index.</summary>
    public MetallicParam GetTruckMetallicParam(int truckId, string metallicId, int selectIndex = -1)
    {
        if (GetTruckMetallicConfigData(truckId, metallicId) is { } own)
            return new(own.mainTexMetInt / 1000f, own.mainTexIntRatio / 1000f, own.smoothSideInt / 1000f, own.coatMask / 1000f);
        return Region(truckId).metallic.ElementAtOrDefault(selectIndex) is { } n
            ? new(n.Thousandths(0), n.Thousandths(3, 1), n.Thousandths(1), n.Thousandths(2, -1))
            : default;
    }
}
