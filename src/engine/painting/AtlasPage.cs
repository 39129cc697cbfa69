namespace Pelvane;

/// <summary>One atlas texture, filled by shelf packing. New pixels are queued here until the renderer uploads them to the GPU.</summary>
public sealed class AtlasPage : Texture
{
    public const int Levels = 4;

    /// <summary>The width and height.</summary>
    public const int Side = 2048;

    /// <summary>The size of one texel of the smallest mip level. Entries are aligned to it, so that mipmaps do not bleed.</summary>
    public const int Grid = 1 << (Levels - 1);

    /// <summary>A block of premultiplied pixels to upload to one mip level.</summary>
    public readonly record struct Upload(int Level, int X, int Y, int Width, int Height, byte[] Pixels);

    /// <summary>A picture may take a shelf of so many times its height. Otherwise it begins a new one, while there is room.</summary>
    const float MaxWaste = 1.5f;

    /// <summary>A row of pictures.</summary>
    /// <param name="X">Where the next picture goes.</param>
    readonly record struct Shelf(int X, int Y, int Height);

    readonly Queue<Upload> uploads = new();
    readonly List<Shelf> shelves = [];

    public AtlasPage(int number)
    {
        Name = $"Atlas {number}";
        Width = Height = Side;
    }

    public bool TryTakeUpload(out Upload upload) => uploads.TryDequeue(out upload);

    /// <summary>Reserves a rectangle. Returns false when the page is full.</summary>
    /// <param name="gap">The padding to the next entry, which keeps it from bleeding in when the texture is filtered.</param>
    public bool TryPlace(int width, int height, int gap, out int atX, out int atY)
    {
        int high = Up(height + gap),
            below = shelves.Count > 0 ? shelves[^1].Y + shelves[^1].Height : Grid;
        int shelf = -1;
        for (int i = 0; i < shelves.Count; i++)
            if (
                shelves[i].Height >= high
                && shelves[i].X + width + Grid <= Side
                && (shelf < 0 || shelves[i].Height < shelves[shelf].Height)
            )
                shelf = i;
        bool isWaste = shelf < 0 || shelves[shelf].Height > high * MaxWaste;
        if (isWaste && below + height + Grid <= Side && width + 2 * Grid <= Side)
        {
            shelf = shelves.Count;
            shelves.Add(new(Grid, below, high));
        }
        (atX, atY) = shelf < 0 ? default : (shelves[shelf].X, shelves[shelf].Y);
        if (shelf < 0)
            return false;
        shelves[shelf] = shelves[shelf] with { X = atX + Up(width + gap) };
        return true;
    }

    /// <param name="spread">Whether to extrude the outermost pixels, for textures that must join without a seam.</param>
    public void Put(int atX, int atY, int width, int height, ReadOnlySpan<byte> pixels, int rowBytes, bool spread)
    {
        var level = new byte[width * height * 4];
        for (int row = 0; row < height; row++)
            pixels.Slice(row * rowBytes, width * 4).CopyTo(level.AsSpan(row * width * 4));
        if (spread)
        {
            level = Spread(level, width, height);
            atX -= 1;
            atY -= 1;
            width += 2;
            height += 2;
        }
        uploads.Enqueue(new(0, atX, atY, width, height, level));
        for (int i = 1; i < Levels && width > 1 && height > 1; i++)
        {
            level = Halve(level, width, height);
            atX /= 2;
            atY /= 2;
            width = (width + 1) / 2;
            height = (height + 1) / 2;
            uploads.Enqueue(new(i, atX, atY, width, height, level));
        }
    }

    static int Up(int size) => (size + Grid - 1) / Grid * Grid;

    static byte[] Spread(byte[] from, int width, int height)
    {
        var to = new byte[(width + 2) * (height + 2) * 4];
        for (int row = 0; row < height + 2; row++)
        for (int column = 0; column < width + 2; column++)
            from.AsSpan((Math.Clamp(row - 1, 0, height - 1) * width + Math.Clamp(column - 1, 0, width - 1)) * 4, 4)
                .CopyTo(to.AsSpan((row * (width + 2) + column) * 4));
        return to;
    }

    /// <summary>Computes the next mip level with a 2 × 2 box filter. Pixels beyond the edge count as transparent.</summary>
    static byte[] Halve(byte[] from, int width, int height)
    {
        int w = (width + 1) / 2,
            h = (height + 1) / 2;
        var to = new byte[w * h * 4];
        for (int row = 0; row < h; row++)
        for (int column = 0; column < w; column++)
        {
            int a = (row * 2 * width + column * 2) * 4,
                right = column * 2 + 1 < width ? 4 : -1,
                below = row * 2 + 1 < height ? width * 4 : -1;
            for (int c = 0; c < 4; c++)
            {
                int sum = from[a + c] + 2;
                if (right > 0)
                    sum += from[a + right + c];
                if (below > 0)
                    sum += from[a + below + c];
                if (right > 0 && below > 0)
                    sum += from[a + right + below + c];
                to[(row * w + column) * 4 + c] = (byte)(sum / 4);
            }
        }
        return to;
    }
}
