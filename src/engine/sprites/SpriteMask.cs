namespace Pelvane;

/// <summary>A shape for the sprites of its sorting layer between two numbers that ask to be masked.</summary>
public sealed class SpriteMask : Component
{
    public Sprite? Sprite { get; set; }
    public int FrontOrder { get; set; } = int.MaxValue;
    public int BackOrder { get; set; } = int.MinValue;
}
