namespace Render;

public static class RenderFunc
{
    /// <summary>For a picture that a camera takes now and then. Whoever asks releases it.</summary>
    public static RenderTexture GetHDRRenderTexture(int w, int h) => new(w, h, name: nameof(RenderFunc));
}
