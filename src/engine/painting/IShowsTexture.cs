namespace Pelvane;

/// <summary>A component that draws a texture, which is decoded as soon as the component is active.</summary>
interface IShowsTexture
{
    Texture? Shown { get; }

    bool IsActive { get; }
}

static class TexturesShown
{
    /// <summary>Call it when the component has become active, or has been given another texture.</summary>
    public static void ExpectTexture(this IShowsTexture component)
    {
        if (component.IsActive)
            component.Shown?.Expect();
    }
}
