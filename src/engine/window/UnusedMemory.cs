using System.Runtime.InteropServices;

namespace Pelvane;

/// <summary>
/// Returns memory to the system after a scene change. The collector, the C library and the graphics driver would otherwise keep what the
/// largest scene has needed. It takes some 100 ms, which the closed curtain hides.
/// </summary>
sealed partial class UnusedMemory
{
    /// <summary>The frames in which the game unloads what the new scene does not need.</summary>
    const int DelayFrames = 10;

    /// <summary>The option of the C library for the size from which a block gets memory pages of its own.</summary>
    const int OwnPagesOption = -3;

    /// <summary>Less than a large picture. By default the size grows with what is freed, and the holes that pictures leave stay in use.</summary>
    const int OwnPagesBytes = 1 << 20;

    /// <summary>The option of the C library for how much it takes from the system at once. "play" raises it for the start.</summary>
    const int ReserveOption = -2;
    const int ReserveBytes = 128 << 10;

    /// <summary>The option of a Linux process that ends the use of large memory pages.</summary>
    const int NoLargePagesOption = 41;

    /// <summary>
    /// On a computer with much memory the collector lets garbage pile up. Above this size it is asked to work: beside the game, or
    /// more thoroughly when nothing moves on the screen.
    /// </summary>
    const long GarbageBytes = 16 << 20;
    const double CheckSeconds = 1,
        StillSeconds = .1;

    /// <summary>
    /// More atlas pages than most screens need. The panels that have filled them are closed, so the atlas is packed anew when nothing moves,
    /// but not all the time for a screen that does need them.
    /// </summary>
    const int ManyPages = 2;
    const double RepackSeconds = 30;

    readonly GlRenderer renderer;

    /// <summary>The first scene after the loading screen finds little to free, and the player waits for it.</summary>
    bool isFirstScene = true;
    int framesLeft = -1;
    double lastCheck,
        lastRepack;
    long bytesBefore,
        holesBefore;

    public UnusedMemory(GlRenderer renderer)
    {
        this.renderer = renderer;
        if (OperatingSystem.IsLinux())
            SetHeapOption(OwnPagesOption, OwnPagesBytes);
        Engine.Scenes.Changed += _ =>
        {
            renderer.DeleteUnused();
            renderer.ForgetUse();
            framesLeft = DelayFrames;
        };
    }

    /// <summary>Call this between frames.</summary>
    public void Step()
    {
        if (Engine.Clock.Real - lastCheck > CheckSeconds)
            CollectGarbage();
        if (framesLeft == DelayFrames && !isFirstScene)
        {
            // The last scene's atlas pages would otherwise lie beside the pictures of the new scene while it loads.
            ClearAtlas();
        }
        if (framesLeft < 0 || framesLeft-- > 0)
            return;
        renderer.DeleteIdle();
        if (!isFirstScene)
            Compact();
        else if (OperatingSystem.IsLinux())
        {
            // Large steps make the start faster, but later they would keep 40 MB that is free.
            SetProcessOption(NoLargePagesOption, 1, 0, 0, 0);
            SetHeapOption(ReserveOption, ReserveBytes);
        }
        isFirstScene = false;
    }

    void ClearAtlas()
    {
        Engine.Atlas.Reset();
        renderer.DeleteUnused();
    }

    void Compact()
    {
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        if (OperatingSystem.IsLinux())
            TrimHeap(keptBytes: 0);
        bytesBefore = GC.GetTotalMemory(forceFullCollection: false);
        holesBefore = Holes(bytesBefore);
    }

    /// <summary>Returns the memory that the collector holds without objects in it, as of its last collection.</summary>
    static long Holes(long objectBytes) => GC.GetGCMemoryInfo().TotalCommittedBytes - objectBytes;

    void CollectGarbage()
    {
        lastCheck = Engine.Clock.Real;
        Texture.DropEarlyPixels();
        renderer.DeleteUnused(); // Nothing is drawn while the screen rests.
        bool isStill = Engine.IdleSeconds > StillSeconds;
        if (isStill && Engine.Atlas.PageCount > ManyPages && lastCheck - lastRepack > RepackSeconds)
        {
            lastRepack = lastCheck;
            ClearAtlas();
        }
        long bytes = GC.GetTotalMemory(forceFullCollection: false);
        bool hasGarbage = bytes - bytesBefore > GarbageBytes;
        bytesBefore = Math.Min(bytes, bytesBefore);
        if (isStill && (hasGarbage || Holes(bytes) - holesBefore > GarbageBytes))
            Compact();
        else if (hasGarbage)
        {
            GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
            bytesBefore = bytes;
        }
    }

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int SetHeapOption(int option, int value);

    [LibraryImport("libc", EntryPoint = "prctl")]
    private static partial int SetProcessOption(int option, nuint value, nuint unused3, nuint unused4, nuint unused5);

    [LibraryImport("libc", EntryPoint = "malloc_trim")]
    private static partial int TrimHeap(nuint keptBytes);
}
