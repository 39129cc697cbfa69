namespace Pelvane;

/// <summary>A sprite inside a line of text. Its lengths are fractions of the font size.</summary>
/// <param name="Depth">The distance that the icon reaches below the baseline.</param>
public sealed record InlineIcon(Sprite Sprite, float Height, float Advance, float Depth = 0, bool TakesTextColour = false);

/// <summary>The lookup of the icons that sprite tags name. The game provides its source.</summary>
public static class InlineIcons
{
    /// <summary>Finds a sprite by its name in the sheet that the settings describe; without settings, in the default sheet.</summary>
    public static Func<TextAsset?, string, InlineIcon?>? Source { get; set; }

    internal static InlineIcon? Find(TextAsset? sheet, string? name) => name == null ? null : Source?.Invoke(sheet, name);
}
