namespace Pelvane;

/// <summary>The part of a window that the renderer uses.</summary>
public interface IWindow
{
    /// <summary>The game's viewport in the window, in pixels from the lower left.</summary>
    Rect Picture { get; }

    /// <summary>
    /// Whether the window has got another size since the picture was measured. Its buffer is then a new one, and the next frame draws it whole.
    /// </summary>
    bool HasNewSize { get; }
    void Swap();
}
