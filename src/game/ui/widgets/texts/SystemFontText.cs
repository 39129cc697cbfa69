namespace Tessic.Feature.Common;

/// <summary>
/// A text for player input in any script. It falls back on the system's fonts for each character and does not parse rich-text tags.
/// </summary>
public sealed class SystemFontText : Text
{
    public SystemFontText() => Tags = false;
}
