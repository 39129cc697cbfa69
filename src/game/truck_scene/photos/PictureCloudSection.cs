namespace Pelvane;

/// <summary>Refits on another computer make the pictures of these vehicles out of date. Nothing of them is in the cloud save.</summary>
sealed class PictureCloudSection : ICloudSaveSection
{
    /// <summary>It must see the steps of this computer before the copy replaces them.</summary>
    public int Order => -1;

    public void Write(CloudCopy copy) { }

    public void Apply(CloudCopy copy)
    {
        var changes = Refits;
        changes.SymmetricExceptWith(copy.Data.RefitData);
        Outdate(changes);
    }

    static HashSet<string> Refits => [.. TruckDataController.InstanceZanth.GetAllTruckRefitInfoWithCustom()];

    static void Outdate(IEnumerable<string> changes) =>
        TruckRenderTexCaptureManager.InstanceZanth.OutdatePictures([.. RefitCode.Read(changes).Select(static step => step.truckId)]);
}
