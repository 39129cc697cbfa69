namespace Pelvane;

/// <summary>
/// Draws the <see cref="Text"/> on the same object among the scene's sprites. Scale the object down, because font size 30 is 30 units.
/// </summary>
public sealed class WorldText : WorldGraphic
{
    Text? text;

    protected internal override void Draw(in Brush brush) => (text ??= Object.Get<Text>())?.Draw(brush);
}
