using System.Numerics;

namespace Pelvane;

/// <summary>A rectangle of a texture, with nine-slice borders for stretching.</summary>
public sealed class Sprite : EngineObject
{
    public Texture Texture { get; }

    /// <summary>The left edge in pixels. X and Y count from the texture's upper left corner.</summary>
    public int X { get; }
    public int Y { get; }
    public int Width { get; }
    public int Height { get; }
    public Border Border { get; init; }

    /// <summary>
    /// The pixels of soft shadow around the drawn shape. An image fits the shape to its rectangle and lets the shadow overhang.
    /// </summary>
    public Border Margin { get; init; }
    public Vector2 Pivot { get; init; } = new(.5f);

    /// <summary>The pixels per world unit for a <see cref="SpriteRenderer"/>. Canvases use <see cref="Density"/> instead.</summary>
    public float PixelsPerUnit { get; init; } = 100;

    /// <summary>The pixels per screen point: 2 for an image drawn at double size.</summary>
    public float Density { get; init; } = 1;

    /// <summary>The size in screen points.</summary>
    public Vector2 Size => new Vector2(Width, Height) / Density;

    public Sprite(Texture texture)
        : this(texture, 0, 0, texture.Width, texture.Height) { }

    public Sprite(Texture texture, int x, int y, int width, int height)
    {
        Texture = texture;
        X = x;
        Y = y;
        Width = width;
        Height = height;
        Name = texture.Name;
    }

    internal Region Region; // The atlas caches the sprite's region here.
}
