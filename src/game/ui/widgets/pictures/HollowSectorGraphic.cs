/*
 * Builds a grid of vertices in polar coordinates, with one column per angle step and one row per
 * radius step, and joins neighbouring columns with two triangles per cell. Fill takes a column's
 * direction from Angle and its texture coordinates from TextureU and TextureV, which treat the
 * outermost segments apart so that they can match the sprite's borders. Writing a public field
 * does not mark the mesh dirty, so callers set the fields first and then call UpdateMesh; the
 * Sprite property does both.
 */
namespace Pelvane;

/// <summary>
/// Draws a ring sector around the rectangle's lower left corner. The sprite is nine-sliced: its borders map to the end segments and to the
/// inner and outer edge.
/// </summary>
public sealed class HollowSectorGraphic : MeshGraphic
{
    const float Radians = .017453292f;

    public float innerRadius = 50,
        outerRadius = 100;

    /// <summary>The sector's start and end, in degrees counter-clockwise from the right.</summary>
    public float startAngle,
        endAngle = 90;
    public int angleSegments = 30,
        radialSegments = 4;

    /// <summary>The width of the first and the last segment, in degrees.</summary>
    public float fixedAngleWidth = 5;

    /// <summary>The padding that callers leave at the sector's ends when they set the angles.</summary>
    public float startPad,
        endPad;

    [Optional]
    public Sprite? sprite;
    public Vector2 uvTiling = Vector2.One;

    [Runtime]
    public Sprite? Sprite
    {
        get => sprite;
        set
        {
            if (sprite == value)
                return;
            sprite = value;
            // The angles have not changed, so this skips the clamp in the override.
            base.SetDirty();
        }
    }

    protected override Texture? Texture => sprite?.Texture;

    public void UpdateMesh() => SetDirty();

    public override void SetDirty()
    {
        // Keeps the two end segments from overlapping: a sector of 6 degrees cuts a width of 5 to
        // 3, which is stored in the field.
        fixedAngleWidth = Math.Clamp(fixedAngleWidth, 0, MathF.Abs(endAngle - startAngle) / 2);
        base.SetDirty();
    }

    protected override void Fill(Mesh2D mesh)
    {
        // Vertices are relative to the pivot: a pivot of (.5, .5) in a 200 by 200 rectangle puts
        // the corner at (-100, -100).
        var corner = -Rect.Pivot * Rect.Size;
        for (int i = 0; i <= angleSegments; i++)
        {
            var (sin, cos) = MathF.SinCos(Angle(i) * Radians);
            for (int j = 0; j <= radialSegments; j++)
            {
                float radius = innerRadius + (outerRadius - innerRadius) * j / radialSegments;
                mesh.Vertices.Add(new(new Vector2(cos, sin) * radius + corner, new(TextureU(i), TextureV(j)), DrawColor));
            }
        }
        for (int i = 0; i < angleSegments; i++)
        for (int j = 0; j < radialSegments; j++)
        {
            // Vertices are stored column by column, so b is a's neighbour in the next column. With
            // 4 radial segments, i = 1 and j = 2 give a = 7 and b = 12.
            int a = j + i * (radialSegments + 1),
                b = a + radialSegments + 1;
            mesh.AddTriangle(a, a + 1, b + 1);
            mesh.AddTriangle(a, b + 1, b);
        }
    }

    float Angle(int i)
    {
        float span = MathF.Abs(endAngle - startAngle);
        if (angleSegments < 2)
            return startAngle + span * i / angleSegments;
        if (i == 0)
            return startAngle;
        if (i == angleSegments)
            return endAngle;
        if (i == 1)
            return startAngle + fixedAngleWidth;
        // With the defaults, 28 middle segments share 80 degrees, and i = 29 lands on 85. Two
        // segments return earlier, so the divisor is not 0.
        return startAngle + fixedAngleWidth + (span - 2 * fixedAngleWidth) * (i - 1) / (angleSegments - 2);
    }

    bool IsBordered => sprite != null && sprite.Border != default;

    float TextureU(int i)
    {
        var (min, max) = (UvRect.Min.X, UvRect.Max.X);
        float wide = max - min;
        if (!IsBordered || angleSegments < 2)
            return min + uvTiling.X * wide * i / angleSegments;
        if (i == 0)
            return min;
        if (i == angleSegments)
            return max;
        float left = sprite!.Border.Left / sprite.Width * wide,
            right = sprite.Border.Right / sprite.Width * wide;
        return i == 1 ? min + left : min + left + (wide - left - right) * (i - 1) / (angleSegments - 2) * uvTiling.X;
    }

    float TextureV(int j)
    {
        var (min, max) = (UvRect.Min.Y, UvRect.Max.Y);
        float high = max - min;
        if (!IsBordered || radialSegments < 2)
            return min + high * j / radialSegments * uvTiling.Y;
        if (j == 0)
            return min;
        if (j == radialSegments)
            return max;
        float low = sprite!.Border.Bottom / sprite.Height * high,
            top = sprite.Border.Top / sprite.Height * high;
        // With 4 segments, j = 1, 2 and 3 give 0, .5 and 1, from border to border. With 2, the one
        // inner row takes .5, which avoids a division by 0.
        float part = radialSegments > 2 ? (j - 1f) / (radialSegments - 2) : (float)j / radialSegments;
        return min + low + (high - low - top) * part * uvTiling.Y;
    }

    /// <summary>The sprite's UV rectangle on its texture, with the origin at the lower left.</summary>
    Rect UvRect =>
        sprite == null
            ? new(0, 0, 1, 1)
            : new(
                new Vector2(sprite.X, sprite.Texture.Height - sprite.Y - sprite.Height) / TextureSize,
                new Vector2(sprite.Width, sprite.Height) / TextureSize
            );

    Vector2 TextureSize => new(sprite!.Texture.Width, sprite.Texture.Height);
}
