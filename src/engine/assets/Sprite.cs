using System.Numerics;

namespace Pelvane;

/// <summary>A part of a texture, with the borders that keep their size when it is stretched.</summary>
public sealed class Sprite : EngineObject
{
    public Texture Texture { get; }

    /// <summary>In pixels from the upper left corner.</summary>
    public int X { get; }
    public int Y { get; }
    public int Width { get; }
    public int Height { get; }
    public Border Border { get; init; }

    /// <summary>Rows and columns of soft shadow around the drawn shape: a rectangle is meant for the shape.</summary>
    public Border Margin { get; init; }
    public Vector2 Pivot { get; init; } = new(.5f);

    /// <summary>For sprites in a world; on a canvas, a unit is a screen point.</summary>
    public float PixelsPerUnit { get; init; } = 100;

    /// <summary>2 for a picture drawn at double size.</summary>
    public float Density { get; init; } = 1;

    /// <summary>In screen points.</summary>
    public Vector2 Size => new Vector2(Width, Height) / Density;

    public Sprite(Texture texture)
        : this(texture, 0, 0, texture.Width, texture.Height) { }

    public Sprite(Texture texture, int x, int y, int width, int height)
    {
        (Texture, X, Y, Width, Height) = (texture, x, y, width, height);
        Name = texture.Name;
    }

    internal Region Region; // where the atlas keeps it
}
