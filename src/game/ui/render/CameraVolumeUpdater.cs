namespace Render;

/// <summary>Lets the camera on its object keep the post-processing effects that it finds at the start.</summary>
public sealed class CameraVolumeUpdater : Component
{
    protected override void OnStart() => Keep(Object.Get<Camera>());

    internal static void Keep(Camera? camera)
    {
        camera?.UpdateVolumeStack();
        camera?.FollowsVolumes = false;
    }
}
