namespace Render;

public static class RenderFunc
{
    /// <summary>Creates a render texture for a camera's occasional snapshot. The caller must release it.</summary>
    public static RenderTexture GetHDRRenderTexture(int w, int h, int samples = 1) => new(w, h, samples, name: nameof(RenderFunc));
}
