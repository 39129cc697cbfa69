using System.Numerics;

namespace Pelvane;

/// <summary>Draws a sprite in the scene, with its pivot at the object and its size set by <see cref="Sprite.PixelsPerUnit"/>.</summary>
public sealed class SpriteRenderer : WorldGraphic, IShowsTexture
{
    public Sprite? Sprite
    {
        get;
        set
        {
            field = value;
            this.ExpectTexture();
        }
    }

    Texture? IShowsTexture.Shown => Sprite?.Texture;

    public Color Color { get; set; } = Color.White;
    public float Alpha
    {
        get => Color.A;
        set => Color = Color with { A = value };
    }

    protected internal override void Draw(in Brush brush)
    {
        if (Sprite is not { Destroyed: false, Texture.Destroyed: false } s || Color.A <= 0)
            return;
        var r = Engine.Atlas.Place(s);
        var size = new Vector2(s.Width, s.Height) / s.PixelsPerUnit;
        var min = -size * s.Pivot;
        // The quad grows by one pixel on each side, so that the atlas's transparent padding anti-aliases rotated edges.
        float u = (r.U1 - r.U0) / s.Width,
            v = (r.V1 - r.V0) / s.Height,
            more = 1 / s.PixelsPerUnit;
        if (r.Page is AtlasPage)
        {
            r = r with { U0 = r.U0 - u, V0 = r.V0 - v, U1 = r.U1 + u, V1 = r.V1 + v };
            min = min - new Vector2(more);
            size = size + new Vector2(2 * more);
        }
        brush.Fill(new(min, size), r, Color);
    }
}
