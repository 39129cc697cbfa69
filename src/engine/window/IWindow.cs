namespace Pelvane;

/// <summary>What the renderer needs of a window.</summary>
public interface IWindow
{
    /// <summary>Where the game's picture lies in the window, in pixels from the lower left.</summary>
    Rect Picture { get; }
    void Swap();
}
