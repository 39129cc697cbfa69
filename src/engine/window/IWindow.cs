namespace Pelvane;

/// <summary>The part of a window that the renderer uses.</summary>
public interface IWindow
{
    /// <summary>The game's viewport in the window, in pixels from the lower left.</summary>
    Rect Picture { get; }

    /// <summary>Whether the window's own buffer has room for the whole picture.</summary>
    bool BufferHoldsPicture { get; }
    void Swap();
}
