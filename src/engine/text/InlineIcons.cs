namespace Pelvane;

/// <summary>A picture inside a line of text. Lengths are parts of the text's size.</summary>
/// <param name="Depth">How far it reaches below the baseline.</param>
public sealed record InlineIcon(Sprite Sprite, float Height, float Advance, float Depth = 0, bool TakesTextColour = false);

/// <summary>The pictures that texts can name; the game says which there are.</summary>
public static class InlineIcons
{
    /// <summary>Finds a sprite by its name in the sheet that the settings describe; without settings, in the default sheet.</summary>
    public static Func<TextAsset?, string, InlineIcon?>? Source { get; set; }

    internal static InlineIcon? Find(TextAsset? sheet, string? name) => name == null ? null : Source?.Invoke(sheet, name);
}
