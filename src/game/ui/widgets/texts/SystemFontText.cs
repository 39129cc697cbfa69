namespace Tessic.Feature.Common;

/// <summary>What players write, in any script: each letter comes from the first of the system's fonts that has it, and tags are mere text.</summary>
public sealed class SystemFontText : Text
{
    public SystemFontText() => Tags = false;
}
