namespace Pelvane;

// The post-processing effects that a camera takes from the scene's volumes.
partial class Camera
{
    VolumeStack volumes;

    /// <summary>Whether changes of the volumes show at once. Otherwise they wait for <see cref="UpdateVolumeStack"/>.</summary>
    [Runtime]
    public bool FollowsVolumes { get; set; } = true;

    /// <summary>Reads the effects of the volumes now.</summary>
    public void UpdateVolumeStack() => volumes = VolumeStack.Collect();

    internal VolumeStack Volumes
    {
        get
        {
            if (FollowsVolumes)
                UpdateVolumeStack();
            return volumes;
        }
    }
}
