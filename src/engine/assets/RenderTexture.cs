namespace Pelvane;

/// <summary>A texture that exists only on the GPU and that a camera renders into.</summary>
public sealed class RenderTexture : Texture
{
    public int Samples { get; }

    public RenderTexture(int width, int height, int samples = 1, string name = "")
    {
        Width = width;
        Height = height;
        Samples = samples;
        Name = name;
    }
}
