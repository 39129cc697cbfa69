using Silk.NET.OpenGL;
using SkiaSharp;

namespace Pelvane;

/// <summary>A picture whose drawing has been ordered, with a mark behind the orders that tells when the card has come so far.</summary>
sealed class GlSnapshot : ISnapshot
{
    readonly GL gl;
    readonly GlCameraImage picture;
    readonly nint fence;

    public GlSnapshot(GL gl, GlCameraImage picture)
    {
        (this.gl, this.picture) = (gl, picture);
        fence = gl.FenceSync(SyncCondition.SyncGpuCommandsComplete, SyncBehaviorFlags.None);
        gl.Flush();
    }

    public bool IsOver => gl.ClientWaitSync(fence, 0u, 0) != GLEnum.TimeoutExpired;

    public SKBitmap Read() => picture.Target.Read(isScreen: false);

    public void Dispose()
    {
        gl.DeleteSync(fence);
        picture.Dispose();
    }
}
