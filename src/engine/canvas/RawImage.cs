namespace Pelvane;

/// <summary>Draws a whole texture, such as a camera's render texture, in its rectangle.</summary>
public sealed class RawImage : Graphic, IShowsTexture
{
    public Texture? Texture
    {
        get;
        set
        {
            field = value;
            this.ExpectTexture();
        }
    }

    Texture? IShowsTexture.Shown => Texture;

    protected internal override void Draw(in Brush brush)
    {
        if (Texture.IsAlive())
            brush.Fill(Rect.Area, Engine.Atlas.Place(Texture), DrawColor);
    }
}
