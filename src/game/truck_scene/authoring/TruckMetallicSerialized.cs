/*
 * Holds one metal finish as fractions that can be edited, while its record counts in thousandths.
 * Init divides by 1000, and GetCurMetallicConfigData multiplies and rounds. Unlike paints, it
 * keeps no loaded record to compare with: 335 becomes 0.335 and returns as 335.
 */
namespace Zanth;

/// <summary>An editable metal finish.</summary>
public sealed class TruckMetallicSerialized : Component
{
    public int truckId;
    public string metallicId = "",
        iconName = "";
    /// <summary>
    /// The ratio starts at 1, so a component that was never initialised writes 1000 for it.
    /// </summary>
    public float mainTexMetInt,
        mainTexIntRatio = 1,
        smoothSideInt,
        coat;

    public string MetallicIconPath => TruckFunc.GetTruckFilePath(truckId, "texture/glossIcon");
    public Sprite? MetallicIcon => Edited.FindIcon(MetallicIconPath, iconName);

    public void Init(int truckId, TruckMetallicConfigData record)
    {
        this.truckId = truckId;
        metallicId = record.metallicId;
        iconName = record.iconName;
        mainTexMetInt = record.mainTexMetInt / 1000f;
        mainTexIntRatio = record.mainTexIntRatio / 1000f;
        smoothSideInt = record.smoothSideInt / 1000f;
        coat = record.coatMask / 1000f;
    }

    /// <summary>
    /// Rounding to whole thousandths drops finer edits: 0.3354 is written as 335.
    /// </summary>
    public TruckMetallicConfigData GetCurMetallicConfigData() =>
        new()
        {
            metallicId = metallicId,
            iconName = iconName,
            mainTexMetInt = Edited.Thousandths(mainTexMetInt),
            mainTexIntRatio = Edited.Thousandths(mainTexIntRatio),
            smoothSideInt = Edited.Thousandths(smoothSideInt),
            coatMask = Edited.Thousandths(coat),
        };
}
