using System.Runtime.InteropServices;
using SkiaSharp;

namespace Pelvane;

/// <summary>
/// Gives memory back to the system once after each scene change. The collector, the C library and the graphics driver would otherwise keep
/// what the largest scene has needed.
/// </summary>
public sealed partial class UnusedMemory
{
    /// <summary>
    /// The last pictures and libraries of a scene arrive so long after it. The clean-up takes some 100 ms, so it waits until nothing moves.
    /// </summary>
    const double ArrivalSeconds = 10,
        StillSeconds = .1;

    // The options of the C library's mallopt.
    const int OwnPagesOption = -3,
        HeapsOption = -8;

    readonly GlRenderer renderer;
    double? sceneBegan;

    public UnusedMemory(GlRenderer renderer)
    {
        this.renderer = renderer;
        Engine.Scenes.Changed += _ =>
        {
            Engine.Atlas.Reset(); // The last scene's pages would otherwise lie beside those of the new one.
            renderer.DeleteUnused();
            renderer.ForgetUse();
            sceneBegan = Engine.Clock.Real;
        };
    }

    /// <summary>
    /// Lets all threads share one heap of the C library, from which blocks as large as a picture go back at once. Call it before anything else,
    /// since a thread keeps the heap that it began with.
    /// </summary>
    public static void ShareHeap()
    {
        if (!OperatingSystem.IsLinux())
            return;
        SetHeapOption(HeapsOption, 1);
        SetHeapOption(OwnPagesOption, 1 << 20);
    }

    /// <summary>Call this between frames.</summary>
    public void Step()
    {
        if (Engine.Clock.Real - sceneBegan is not > ArrivalSeconds || Engine.IdleSeconds < StillSeconds)
            return;
        sceneBegan = null;
        renderer.DeleteUnused();
        renderer.DeleteIdle();
        SKGraphics.PurgeAllCaches(); // They hold scaled copies of pictures that were drawn once.
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        if (OperatingSystem.IsLinux())
            TrimHeap(keptBytes: 0);
    }

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int SetHeapOption(int option, int value);

    [LibraryImport("libc", EntryPoint = "malloc_trim")]
    private static partial int TrimHeap(nuint keptBytes);
}
