namespace Pelvane;

/// <summary>Shows nothing and takes hits.</summary>
public class HitArea : Graphic
{
    protected internal override void Draw(in Brush brush) { }
}
