namespace Pelvane.Bench;

/// <summary>How the scenes are measured: the picture's size in pixels, the frames of each scene, and the folder of the built content.</summary>
sealed record Settings(int Width, int Height, int Frames, string Content)
{
    /// <summary>How many of the longest frames are listed below each scene.</summary>
    public int Longest { get; init; }
}
