namespace Pelvane;

/// <summary>Another computer's progress makes the pictures of the vehicles out of date. Nothing of them is in the cloud save.</summary>
sealed class PictureCloudSection : ICloudSaveSection
{
    public bool IsAllSeen => true;

    public void Write(CloudCopy copy) { }

    public void Apply(CloudCopy copy) => TruckRenderTexCaptureManager.InstanceZanth.OutdatePictures();
}
