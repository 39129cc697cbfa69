/*
 * Turns a console word into a change of rendering state. SwitchRendering picks the case, flips
 * simple settings itself and leaves longer work to the helpers below. Most commands read the
 * current state and invert it, so repeating a word switches back, while "emission" only switches
 * on. The post-processing commands share the remembered volume, and without one they have no
 * effect to change.
 */
namespace Zanth;

// The commands of the rendering panel's console that change what the graphics card does.
partial class CommonProfilerTestPanel
{
    const float ScaleWithEffects = .7f;

    /// <summary>
    /// Filled on first use through FirstVolume, which searches again once the remembered volume is
    /// no longer alive.
    /// </summary>
    static readonly PerRun<Volume?> volume = new(static () => null);

    /// <summary>The scene's post-processing effects. They are remembered, because a search does not find them while they are off.</summary>
    static Volume? FirstVolume => volume.Value.IsAlive() ? volume.Value : volume.Value = Engine.Objects.FindFirst<Volume>();

    /// <summary>
    /// The words must match exactly, in lower case. An unknown word does nothing.
    /// </summary>
    void SwitchRendering(string command)
    {
        switch (command)
        {
            case "emission":
                LightUpVehicle();
                break;
            case "shadowcascat":
                // Toggles between one and two cascades. Any other count goes to one first, so 4
                // becomes 1 and then 2.
                Engine.Quality.ShadowCascades = Engine.Quality.ShadowCascades == 1 ? 2 : 1;
                break;
            case "updatevolume":
                SwitchVolumeUpdates();
                break;
            case "bloom":
                SwitchEffect<Bloom>("Bloom");
                break;
            case "vig":
                SwitchEffect<Vignette>("Vignette");
                break;
            case "color":
                SwitchEffect<ColorAdjustments>("ColorAdjustments");
                break;
            // The guard fails when the scene has no volume, and the command then does nothing.
            case "volume" when FirstVolume is { } volume:
                volume.Enabled = !volume.Enabled;
                Log.Info($"ClickControl volume {volume.Enabled}");
                break;
            case "t":
                SwitchAllEffects();
                break;
            case "lut":
                ColorGradingLutPass.Optimize = !ColorGradingLutPass.Optimize;
                break;
            case "prez":
                Flip(OpaqueUIManager.Instance?.Object);
                break;
            case "outside":
                Flip(HouseOutsideObj);
                break;
        }
    }

    static void LightUpVehicle()
    {
        if (TruckManager.InstanceZanth.CurTruck is { } truck)
            foreach (var renderer in truck.Object.GetAllInChildren<MeshRenderer>())
                renderer.Materials.ForEach(static material => material.SetKeyword("_EMISSION_ON", on: true));
    }

    static void SwitchVolumeUpdates()
    {
        // Each camera is decided by its own state, so cameras that differ from one another still
        // differ afterwards.
        foreach (var camera in Engine.Objects.Cameras)
            if (camera.Object.Get<CameraVolumeUpdater>() is { } updater)
            {
                updater.Destroy();
                camera.FollowsVolumes = true;
            }
            else
                camera.Object.Add<CameraVolumeUpdater>();
    }

    static void SwitchEffect<T>(string name)
        where T : Component
    {
        if (FirstVolume is not { } volume)
            return;
        // The effects are components on the volume's own object. The name serves the log alone.
        if (volume.Object.Get<T>() is not { } effect)
        {
            Log.Warning($"ClickControl {name} effect not found in the volume profile.");
            return;
        }
        effect.Enabled = !effect.Enabled;
        Log.Info($"ClickControl {name} {effect.Enabled}");
    }

    /// <summary>Compares the full picture without effects to a smaller one with all of them.</summary>
    static void SwitchAllEffects()
    {
        // The post-processing flag alone decides the direction. HDR and the volume are set to the
        // same value rather than flipped, so one that was switched separately falls back into
        // step.
        bool isOn = !Engine.Quality.PostProcessing;
        Engine.Quality.PostProcessing = Engine.Quality.Hdr = isOn;
        FirstVolume?.Enabled = isOn;
        Engine.Quality.RenderScale = isOn ? ScaleWithEffects : 1;
    }
}
