namespace Pelvane;

/// <summary>An invisible graphic that takes pointer hits.</summary>
public class HitArea : Graphic
{
    protected internal override void Draw(in Brush brush) { }
}
