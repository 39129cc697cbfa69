namespace Pelvane;

/// <summary>Lets the text beside it show in a world, among sprites. Give its object a scale: a letter of size 30 is 30 units high.</summary>
public sealed class WorldText : WorldGraphic
{
    Text? text;

    protected internal override void Draw(in Brush brush) => (text ??= Object.Get<Text>())?.Draw(brush);
}
