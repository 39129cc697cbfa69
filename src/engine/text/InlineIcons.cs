namespace Pelvane;

/// <summary>A picture inside a line of text. Lengths are parts of the text's size.</summary>
/// <param name="Depth">How far it reaches below the baseline.</param>
public sealed record InlineIcon(Sprite Sprite, float Height, float Advance, float Depth = 0, bool TakesTextColour = false);

/// <summary>The pictures that texts can name; the game says which there are.</summary>
public static class InlineIcons
{
    public static Func<string, InlineIcon?>? Source { get; set; }

    internal static InlineIcon? Find(string? name) => name == null ? null : Source?.Invoke(name);
}
