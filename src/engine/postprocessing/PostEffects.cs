namespace Pelvane;

/// <summary>What the post-processing stage does to a camera's image. The default does nothing.</summary>
public readonly record struct PostEffects(VolumeStack Volumes, AntialiasingMode Antialiasing, AntialiasingQuality Quality)
{
    /// <summary>Returns what the quality settings and the scene's volumes ask of a camera that draws to the screen.</summary>
    internal static PostEffects Of(Camera camera)
    {
        var settings = Engine.Quality;
        if (camera.Target != null)
            return default;
        return new(
            settings.PostProcessing ? camera.Volumes : default,
            settings.Antialiasing,
            settings.Antialiasing == AntialiasingMode.None ? default : settings.AntialiasingQuality
        );
    }
}
