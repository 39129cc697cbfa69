/*
 * Holds one paint record as fields that can be edited, and builds a record from them again. Init
 * unpacks the record and also keeps it, and GetCurColorConfigData compares the fields with it to
 * decide which loaded values to hand back. Init therefore has to run before the record is read
 * back.
 */
namespace Zanth;

/// <summary>An editable paint.</summary>
public sealed class TruckColorSerialized : Component
{
    /// <summary>
    /// The loaded record, the measure of what was edited. Its fields are not written here, and its
    /// lists can pass into the record that GetCurColorConfigData returns.
    /// </summary>
    TruckColorConfigData truckColorConfigData = new();

    public int truckId;
    public string colorId = "",
        iconName = "";
    public Color color,
        effectColor,
        emissionColor,
        platingColor;
    public bool activeEmission;
    public float texIntensity,
        coat,
        MainTex2_Met_Int,
        SmoothSideB_Int,
        ColorAlpha;

    public string ColorIconPath => TruckFunc.GetTruckFilePath(truckId, "texture/colorIcon");
    public Sprite? ColorIcon => Edited.FindIcon(ColorIconPath, iconName);

    public void Init(int truckId, TruckColorConfigData record)
    {
        this.truckId = truckId;
        truckColorConfigData = record;
        colorId = record.colorId;
        iconName = record.iconName;
        var data = GetTruckColorData();
        // Opacity is edited in ColorAlpha alone, so the alpha of this colour is set to 1 and is
        // not written back.
        color = data.Color with { A = 1 };
        ColorAlpha = data.a;
        texIntensity = data.texIntensity;
        coat = data.coat;
        MainTex2_Met_Int = data.MainTex2_Met_Int;
        SmoothSideB_Int = data.SmoothSideB_Int;
        effectColor = record.effectRgb.ToColour(TruckFunc.EffectAlpha);
        emissionColor = record.emissionRgb.ToColour(TruckFunc.EffectAlpha);
        activeEmission = record.activeEmission;
        platingColor = data.platingColor;
    }

    /// <summary>Returns the values of the loaded record.</summary>
    public TruckColorData GetTruckColorData() => TruckColorData.Of(truckColorConfigData);

    public TruckColorConfigData GetCurColorConfigData()
    {
        var loaded = truckColorConfigData;
        // The order is fixed, since the comparison below reads by position: 0 to 2 are the colour,
        // 3 to 6 the thousandths. A coat of 0.25 becomes 250 at index 4.
        List<int> rgb =
        [
            .. Edited.Rgb(color),
            Edited.Thousandths(texIntensity),
            Edited.Thousandths(coat),
            Edited.Thousandths(MainTex2_Met_Int),
            Edited.Thousandths(SmoothSideB_Int),
        ];
        // Values are compared as they are read, not as they are written. A loaded ColorAlpha of 0
        // counts as 255, so an unedited opaque paint keeps its 0, which the file leaves out. A
        // plating colour with alpha 0 gives an empty list.
        return new()
        {
            colorId = colorId,
            iconName = iconName,
            rgb = Edited.OrLoaded(
                rgb,
                loaded.rgb,
                static n => (n.ToColour(255), n.Thousandths(3), n.Thousandths(4), n.Thousandths(5), n.Thousandths(6))
            ),
            ColorAlpha = Edited.OrLoaded(MathF.Round(ColorAlpha * 255), loaded.ColorAlpha, static alpha => alpha == 0 ? 255 : alpha),
            effectRgb = Edited.OrLoaded(Edited.Rgba(effectColor), loaded.effectRgb, static n => n.ToColour(TruckFunc.EffectAlpha)),
            activeEmission = activeEmission,
            emissionRgb = Edited.OrLoaded(Edited.Rgba(emissionColor), loaded.emissionRgb, static n => n.ToColour(TruckFunc.EffectAlpha)),
            platingRgb = platingColor.A == 0 ? [] : Edited.Rgb(platingColor),
        };
    }
}
