namespace Render;

/// <summary>Keywords of which a material has one at a time, or none.</summary>
public sealed class KeywordConfig : Component
{
    public string[] keywords = [];
}
