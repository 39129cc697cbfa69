namespace Pelvane;

/// <summary>Refits on another computer make the pictures of the vehicles out of date. Nothing of them is in the cloud save.</summary>
sealed class PictureCloudSection : ICloudSaveSection
{
    /// <summary>It must see the steps of this computer before the copy replaces them.</summary>
    public int Order => -1;

    public void Write(CloudCopy copy) { }

    public void Apply(CloudCopy copy)
    {
        if (!TruckDataController.InstanceZanth.GetAllTruckRefitInfoWithCustom().ToHashSet().SetEquals(copy.Data.RefitData))
            TruckRenderTexCaptureManager.InstanceZanth.DeletePictures();
    }
}
