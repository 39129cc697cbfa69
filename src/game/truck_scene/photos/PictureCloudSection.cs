namespace Pelvane;

/// <summary>Refits on another computer make the pictures of these vehicles out of date. Nothing of them is in the cloud save.</summary>
sealed class PictureCloudSection : ICloudSaveSection
{
    /// <summary>It must see the steps of this computer before the copy replaces them.</summary>
    public int Order => -1;

    public bool IsAllSeen => true;

    public void Write(CloudCopy copy) { }

    public void Apply(CloudCopy copy)
    {
        var changes = TruckDataController.InstanceZanth.GetAllTruckRefitInfoWithCustom().ToHashSet();
        changes.SymmetricExceptWith(copy.Data.RefitData);
        TruckRenderTexCaptureManager.InstanceZanth.OutdatePictures([.. RefitCode.Read(changes).Select(static step => step.truckId)]);
    }
}
