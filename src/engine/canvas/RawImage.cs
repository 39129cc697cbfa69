namespace Pelvane;

/// <summary>Draws a whole texture, such as a camera's render texture, in its rectangle.</summary>
public sealed class RawImage : Graphic
{
    public Texture? Texture { get; set; }

    protected internal override void Draw(in Brush brush)
    {
        if (Texture.IsAlive())
            brush.Fill(Rect.Area, Engine.Atlas.Place(Texture), DrawColor);
    }
}
