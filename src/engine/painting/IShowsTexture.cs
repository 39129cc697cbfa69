namespace Pelvane;

/// <summary>A component that draws a texture, which is decoded as soon as the component is active.</summary>
interface IShowsTexture
{
    Texture? Shown { get; }

    bool IsActive { get; }
}

public static class TexturesShown
{
    /// <summary>Call it when the component has become active, or has been given another texture.</summary>
    internal static void ExpectTexture(this IShowsTexture component)
    {
        if (component.IsActive)
            component.Shown?.Expect();
    }

    /// <summary>Begins to decode what a template will show in the present window, before there is a copy of it.</summary>
    public static void ExpectTextures(this SceneObject template)
    {
        template.Get<WideChoice>()?.Choose();
        if (!template.ActiveSelf)
            return;
        template.Get<IShowsTexture>()?.Shown?.Expect();
        foreach (var child in template.Transform.Children)
            child.Object.ExpectTextures();
    }
}
