namespace Render;

/// <summary>A set of shader keywords of which a material enables at most one.</summary>
public sealed class KeywordConfig : Component
{
    public string[] keywords = [];
}
