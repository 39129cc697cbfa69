using System.Numerics;
using System.Runtime.CompilerServices;
using SkiaSharp;

namespace Pelvane;

/// <summary>Packs small textures and glyphs onto a few atlas pages, so that a whole screen takes few draw calls.</summary>
public sealed class Atlas
{
    const int MaxPages = 3;

    readonly List<AtlasPage> pages = [];
    readonly ConditionalWeakTable<Texture, Slot> slots = [];
    int made;

    sealed class Slot
    {
        public Region Region;
        public int Version;
    }

    /// <summary>A counter that grows when the atlas is cleared. Regions of an older generation are invalid.</summary>
    public int Generation { get; private set; } = 1;
    public Region White { get; private set; }

    internal Atlas() => PlaceWhite();

    /// <summary>Whether a texture lies on one of the pages as it is now.</summary>
    internal bool Holds(Texture texture) =>
        slots.TryGetValue(texture, out var slot) && slot.Region.Generation == Generation && slot.Version == texture.Version;

    public Region Place(Texture texture)
    {
        if (texture.Destroyed || texture.StandsAlone)
            return new(texture, 0, 0, 1, 1, Generation);
        var slot = slots.GetOrCreateValue(texture);
        if (Holds(texture))
            return slot.Region;
        if (texture.Pixels is not { } p)
            return new(texture, 0, 0, 1, 1, Generation);
        slot.Version = texture.Version;
        // A texture with four opaque corners probably adjoins another, so its edges are extruded to avoid seams.
        bool full =
            p.GetPixel(0, 0).Alpha == 255
            && p.GetPixel(p.Width - 1, 0).Alpha == 255
            && p.GetPixel(0, p.Height - 1).Alpha == 255
            && p.GetPixel(p.Width - 1, p.Height - 1).Alpha == 255;
        slot.Region = Place(p.Width, p.Height, p.GetPixelSpan(), p.RowBytes, full, AtlasPage.Grid);
        texture.DropPixels();
        return slot.Region;
    }

    public Region Place(Sprite sprite)
    {
        if (sprite.Region.Generation == Generation && sprite.Texture.Version == 0)
            return sprite.Region;
        var t = sprite.Texture;
        float w = t.Width,
            h = t.Height;
        return sprite.Region = Place(t)
            .SubRegion(sprite.X / w, sprite.Y / h, (sprite.X + sprite.Width) / w, (sprite.Y + sprite.Height) / h);
    }

    /// <summary>Packs pictures before they are drawn for the first time, so that no frame has to wait for them.</summary>
    public void Preload(IEnumerable<Sprite> sprites)
    {
        var all = sprites.ToArray();
        foreach (var sprite in all)
            sprite.Texture.Expect(); // They are decoded beside each other.
        foreach (var sprite in all)
            Place(sprite);
    }

    public Region Place(int width, int height, ReadOnlySpan<byte> pixels, int rowBytes, bool spread = false, int gap = 2)
    {
        var page = pages.Count > 0 ? pages[^1] : AddPage();
        if (!page.TryPlace(width, height, gap, out int x, out int y) && !(page = AddPage()).TryPlace(width, height, gap, out x, out y))
            throw new ArgumentException($"a picture of {width} × {height} does not fit an atlas page");
        page.Put(x, y, width, height, pixels, rowBytes, spread);
        float s = 1f / AtlasPage.Side;
        return new(page, x * s, y * s, (x + width) * s, (y + height) * s, Generation);
    }

    AtlasPage AddPage()
    {
        pages.Add(new(++made));
        return pages[^1];
    }

    /// <summary>
    /// Clears the atlas between frames when it has too many pages. Textures that are still drawn are packed again on demand.
    /// </summary>
    internal void ResetIfFull()
    {
        if (pages.Count > MaxPages)
            Reset();
    }

    /// <summary>Clears the atlas, as when a new scene shows other pictures.</summary>
    internal void Reset()
    {
        foreach (var page in pages)
            page.Release();
        pages.Clear();
        Generation++;
        PlaceWhite();
        foreach (var component in Engine.Objects.Live)
            (component as IShowsTexture)?.ExpectTexture(); // The next frame packs what is seen.
    }

    void PlaceWhite()
    {
        Span<byte> dot = stackalloc byte[8 * 8 * 4];
        dot.Fill(255);
        var r = Place(8, 8, dot, 32);
        White = r.SubRegion(.5f, .5f, .5f, .5f);
    }
}
