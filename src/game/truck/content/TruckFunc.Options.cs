namespace Zanth;

// What steps choose from: parts, decals, paints, metals.
public sealed partial class TruckFunc
{
    /// <summary>Of a mist whose config does not say it.</summary>
    const int EffectAlpha = 125;

    /// <summary>A part with nothing to say needs no row.</summary>
    public TruckPartConfigData GetTruckPartConfigData(int truckId, string partId) =>
        GetTruckAllPartData(truckId).GetValueOrDefault(partId) ?? new() { modelId = partId };

    /// <summary>The part "0" stands for none.</summary>
    public string GetIconPathByModelId(int truckId, string modelId) =>
        modelId == "0" ? "0" : Row(GetTruckAllPartData(truckId), modelId, truckId, "part").iconName;

    /// <summary>The colour that a part takes when this one is chosen.</summary>
    public string GetTruckPartCustomizedColor(int truckId, string partId, string colorId) =>
        GetTruckPartConfigData(truckId, partId).colorMap.Find(pair => colorId != "" && pair[0] == colorId)?[1] ?? colorId;

    public TruckThemeConfigData GetTruckThemeConfigData(int truckId, string themeId) =>
        Row(GetTruckAllThemeData(truckId), themeId, truckId, "theme");

    public Color GetThemColorByTruckIdAndThemeId(int truckId, string themeId) =>
        GetTruckThemeConfigData(truckId, themeId).effectColor.ToColour(EffectAlpha);

    TruckColorConfigData Paint(int truckId, string colorId) => Row(GetTruckAllColorData(truckId), colorId, truckId, "color");

    public TruckColorData GetTruckColorByTruckIdAndColorId(int truckId, string colorId) => TruckColorData.Of(Paint(truckId, colorId));

    public Color GetTruckColorEffectColorByTruckIdAndColorId(int truckId, string colorId) =>
        Paint(truckId, colorId).effectRgb.ToColour(EffectAlpha);

    public string GetTruckColorIconNameByTruckIdAndColorId(int truckId, string colorId) => Paint(truckId, colorId).iconName;

    public TruckMetallicConfigData? GetTruckMetallicConfigData(int truckId, string metallicId) =>
        GetTruckAllMetallicData(truckId).GetValueOrDefault(metallicId);

    /// <summary>From the vehicle's own file, or else from its row in the table, by the option's place.</summary>
    public MetallicParam GetTruckMetallicParam(int truckId, string metallicId, int selectIndex)
    {
        if (GetTruckMetallicConfigData(truckId, metallicId) is { } own)
            return new(own.mainTexMetInt / 1000f, own.mainTexIntRatio / 1000f, own.smoothSideInt / 1000f, own.coatMask / 1000f);
        return Region(truckId).metallic.ElementAtOrDefault(selectIndex) is { } n
            ? new(n.Thousandths(0), n.Thousandths(3, 1), n.Thousandths(1), n.Thousandths(2, -1))
            : default;
    }
}
