using System.Numerics;
using Silk.NET.OpenGL;

namespace Pelvane;

/// <summary>The post-processing stage of one camera: everything between the drawn meshes and the image that the screen shows.</summary>
sealed class GlPostProcessing(GL gl, GlTarget target) : IDisposable
{
    const float EdgeThreshold = .08f;

    readonly GlColorBuffer spare = new(gl, target.Width, target.Height, target.IsHdr);
    GlColorBuffer? edges,
        weights;
    GlBloom? bloom;
    GlTemporalImage? temporal;

    /// <summary>Whether the stage belongs to this target.</summary>
    public bool Fits(GlTarget other) => other == target;

    /// <summary>Whether the image would get smoother if the unchanged view were drawn once more.</summary>
    public bool IsRough(in PostEffects effects) =>
        effects.Antialiasing == AntialiasingMode.TAA && temporal?.IsRough(effects.Quality) == true;

    /// <summary>Returns the matrix that moves the next image by the part of a pixel that <see cref="AntialiasingMode.TAA"/> asks for.</summary>
    /// <param name="cameraMoves">Whether the camera has moved since the last image.</param>
    public Matrix4x4 Shift(in PostEffects effects, bool cameraMoves)
    {
        if (effects.Antialiasing != AntialiasingMode.TAA)
        {
            temporal?.Restart();
            return Matrix4x4.Identity;
        }
        temporal ??= new(gl, target.Width, target.Height);
        if (cameraMoves)
            temporal.Restart();
        var shift = temporal.Shift(effects.Quality) * 2 / new Vector2(target.Width, target.Height);
        return Matrix4x4.CreateTranslation(shift.X, shift.Y, 0);
    }

    /// <summary>Applies the effects to the resolved image of the target.</summary>
    /// <param name="isMoving">Whether something in view has changed since the last image.</param>
    public void Run(GlPasses passes, in PostEffects effects, bool isMoving)
    {
        var picture = target.Resolved;
        if (effects.Antialiasing == AntialiasingMode.SMAA)
            picture = SmoothEdges(passes, picture, effects.Quality);
        if (effects.Antialiasing == AntialiasingMode.TAA)
            picture = temporal!.Add(passes, picture, isMoving);
        if (effects.Volumes != default)
            picture = Combine(passes, picture, effects.Volumes);
        if (effects.Antialiasing == AntialiasingMode.FXAA)
        {
            passes.Read(picture, PostShaders.Fxaa).Set("reach", 4 << (int)effects.Quality);
            picture = Draw(passes, picture);
        }
        if (picture == target.Resolved)
            return;
        passes.Read(picture, PostShaders.Copy);
        passes.Draw(target.Resolved);
    }

    GlColorBuffer Combine(GlPasses passes, GlColorBuffer picture, in VolumeStack volumes)
    {
        var (threshold, intensity, scatter) = volumes.Bloom;
        bool hasBloom = volumes.Bloom != default,
            hasGrading = volumes.Grading != default,
            hasVignette = volumes.Vignette != default;
        var glow = hasBloom ? (bloom ??= new(gl, target.Width, target.Height)).Run(passes, picture, threshold, scatter) : null;
        var shader = passes.Read(
            picture,
            PostShaders.Combine,
            $"{(hasBloom ? "BLOOM" : "")} {(hasGrading ? "GRADING" : "")} {(hasVignette ? "VIGNETTE" : "")}"
        );
        if (glow != null)
            shader.Bind("glow", glow.Texture);
        shader.Set("glowing", intensity);
        if (hasGrading)
            passes.Bind(shader, "table", ColorGradingLutPass.TableFor(volumes.Grading));
        shader.Set("side", (float)ColorGradingLutPass.Side);
        shader.Set("vignette", new Vector2(volumes.Vignette.Intensity, volumes.Vignette.Smoothness));
        return Draw(passes, picture);
    }

    GlColorBuffer SmoothEdges(GlPasses passes, GlColorBuffer picture, AntialiasingQuality quality)
    {
        edges ??= new(gl, target.Width, target.Height);
        weights ??= new(gl, target.Width, target.Height);
        passes.Read(picture, PostShaders.SmaaEdges).Set("threshold", EdgeThreshold);
        passes.Draw(edges);
        passes.Read(edges, PostShaders.SmaaWeights).Set("reach", 8 << (int)quality);
        passes.Draw(weights);
        passes.Read(picture, PostShaders.SmaaBlend).Bind("weights", weights.Texture);
        return Draw(passes, picture);
    }

    /// <summary>Draws the pass that was begun into the buffer that does not hold its picture, and returns that buffer.</summary>
    GlColorBuffer Draw(GlPasses passes, GlColorBuffer picture)
    {
        var to = picture == spare ? target.Resolved : spare;
        passes.Draw(to);
        return to;
    }

    public void Dispose()
    {
        spare.Dispose();
        edges?.Dispose();
        weights?.Dispose();
        bloom?.Dispose();
        temporal?.Dispose();
    }
}
