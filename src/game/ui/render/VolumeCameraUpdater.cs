namespace Render;

/// <summary>Does for the main camera what <see cref="CameraVolumeUpdater"/> does for its own.</summary>
public sealed class VolumeCameraUpdater : Component
{
    protected override void OnStart() => CameraVolumeUpdater.Keep(Camera.Main);
}
