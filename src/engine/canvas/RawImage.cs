namespace Pelvane;

/// <summary>A texture as it is, a camera's picture among others.</summary>
public sealed class RawImage : Graphic
{
    public Texture? Texture { get; set; }

    protected internal override void Draw(in Brush brush)
    {
        if (Texture.IsAlive())
            brush.Fill(Rect.Area, Engine.Atlas.Place(Texture), DrawColor);
    }
}
