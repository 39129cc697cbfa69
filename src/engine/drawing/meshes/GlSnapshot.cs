using Silk.NET.OpenGL;
using SkiaSharp;

namespace Pelvane;

/// <summary>An image whose draw calls are submitted, with a fence that signals when the GPU has finished them.</summary>
sealed class GlSnapshot : ISnapshot
{
    readonly GL gl;
    readonly GlCameraImage picture;
    readonly nint fence;

    public GlSnapshot(GL gl, GlCameraImage picture)
    {
        this.gl = gl;
        this.picture = picture;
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
