using SkiaSharp;

namespace Pelvane;

/// <summary>The last step of drawing: the only one that needs a graphics card.</summary>
public interface IRenderer
{
    /// <summary>Samples a pixel that the graphics card can draw.</summary>
    int MaxSamples { get; }

    /// <summary>There is no graphics card: the processor does its work.</summary>
    bool IsSoftware { get; }

    IMeshPainter Meshes { get; }

    /// <param name="changed">Elsewhere it is the same picture as the last one.</param>
    void Draw(DrawList list, Rect changed);

    /// <summary>The picture that is on the screen.</summary>
    SKBitmap Capture();
}

/// <summary>Makes pictures of meshes, as cameras with depth see them.</summary>
public interface IMeshPainter
{
    /// <summary>Draws again only when something in view has changed; then the texture has another version.</summary>
    Texture Render(Camera camera);

    /// <summary>What a camera has drawn there, top row first; null before it has. Waits for the graphics card.</summary>
    SKBitmap? Read(RenderTexture picture);

    /// <summary>
    /// One picture of what a camera sees at this moment, enabled or not: as large as its target, or with a pixel for each
    /// point of the screen, whatever the window and the player's settings.
    /// </summary>
    /// <exception cref="InvalidOperationException">The graphics card cannot draw it.</exception>
    ISnapshot TakeSnapshot(Camera camera, Detail detail = Detail.Fine);

    /// <summary>
    /// Has the graphics card make the shaders of these materials, as that camera will need them. The game stands still for it now,
    /// and not when they first show. Those that it has been asked for before cost nothing.
    /// </summary>
    void PrecompileShaders(Camera camera, IEnumerable<Material> materials);
}

/// <summary>A picture that the graphics card is working on. A routine waits for it, and the game goes on meanwhile.</summary>
public interface ISnapshot : IWait, IDisposable
{
    /// <summary>Top row first. Before the wait is over, the game stands still for it.</summary>
    SKBitmap Read();
}
