using SkiaSharp;

namespace Pelvane;

/// <summary>The last step of drawing: the only one that needs a graphics card.</summary>
public interface IRenderer
{
    IMeshPainter Meshes { get; }

    void Draw(DrawList list);

    /// <summary>The picture that is on the screen.</summary>
    SKBitmap Capture();
}

/// <summary>Makes pictures of meshes, as cameras with depth see them.</summary>
public interface IMeshPainter
{
    /// <summary>Draws again only when something in view has changed; then the texture has another version.</summary>
    Texture PictureOf(Camera camera);
}
