namespace Pelvane;

/// <summary>While the first image of a camera that has come on is drawn, the screen still shows the last one of the camera before it.</summary>
sealed class CameraHandover(Camera next, Texture last) : IWait
{
    public Camera Next => next;
    public Texture Last => last;
    public bool HasBegun { get; set; }

    /// <summary>Whether the first image is finished. It appears in the frame after that, together with what a coroutine has waited to show.</summary>
    public bool IsOver { get; set; }
}
