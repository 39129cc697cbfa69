namespace Pelvane;

/// <summary>A picture that the graphics card keeps and cameras draw.</summary>
public sealed class RenderTexture : Texture
{
    public int Samples { get; }

    public RenderTexture(int width, int height, int samples = 1, string name = "")
    {
        (Width, Height, Samples, Name) = (width, height, samples, name);
    }
}
