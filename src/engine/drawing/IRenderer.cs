using SkiaSharp;

namespace Pelvane;

/// <summary>The graphics backend: the only stage of drawing that needs a GPU.</summary>
public interface IRenderer
{
    /// <summary>The highest MSAA sample count that the GPU supports.</summary>
    int MaxSamples { get; }

    /// <summary>Whether OpenGL runs on the CPU because there is no GPU.</summary>
    bool IsSoftware { get; }

    IMeshPainter Meshes { get; }

    /// <param name="changed">The dirty rectangle. Outside it, the image equals the last one.</param>
    void Draw(DrawList list, Rect changed);

    /// <summary>Takes a screenshot of the last drawn frame.</summary>
    SKBitmap Capture();
}

/// <summary>Renders the meshes that 3D cameras see into textures.</summary>
public interface IMeshPainter
{
    /// <summary>
    /// Returns the camera's image. It is rendered again only when something in view has changed, which raises the texture's version.
    /// </summary>
    Texture Render(Camera camera);

    /// <summary>
    /// Replaces a quick image from <see cref="Render"/> with a fine one. Returns whether the image is fine; if not, call it again in the next
    /// frame, because without a graphics card it takes several.
    /// </summary>
    bool Refine(Camera camera);

    /// <summary>
    /// Keeps the last image of a camera that has gone off on the screen until the first one of the next camera is finished. In it, everything
    /// is drawn for the first time, which takes several frames without a graphics card.
    /// </summary>
    /// <returns>A wait that ends in the frame in which the new image appears.</returns>
    IWait HandOver(Camera last, Camera next);

    /// <summary>
    /// Reads a render texture back, top row first, and blocks until the GPU is done. Returns null before a camera has drawn into it.
    /// </summary>
    SKBitmap? Read(RenderTexture picture);

    /// <summary>
    /// Renders the camera's view once, even if the camera is disabled. The image has the size of the camera's target, or one pixel for each
    /// screen point, regardless of window size and quality settings.
    /// </summary>
    /// <exception cref="InvalidOperationException">The graphics card cannot draw it.</exception>
    ISnapshot TakeSnapshot(Camera camera, Detail detail = Detail.Fine);

    /// <summary>
    /// Compiles the materials' shaders as this camera needs them, so that the stall happens now and not when they first appear. Shaders
    /// that were compiled before cost nothing.
    /// </summary>
    void PrecompileShaders(Camera camera, IEnumerable<Material> materials);

    /// <summary>
    /// Copies to the graphics card what a moving picture shows of the meshes, so that the stall happens now and not when they first appear.
    /// </summary>
    void Upload(IEnumerable<Graphic3D> graphics);
}

/// <summary>An image that the GPU is still rendering. A coroutine can wait for it while the game goes on.</summary>
public interface ISnapshot : IWait, IDisposable
{
    /// <summary>Reads the image back, top row first. The call blocks if the GPU is not done yet.</summary>
    SKBitmap Read();
}
