namespace Pelvane;

/// <summary>The part of a window that the renderer uses.</summary>
public interface IWindow
{
    /// <summary>The game's viewport in the window, in pixels from the lower left.</summary>
    Rect Picture { get; }
    void Swap();
}
