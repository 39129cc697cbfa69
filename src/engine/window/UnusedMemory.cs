using SkiaSharp;

namespace Pelvane;

/// <summary>
/// Returns memory to the system after a scene change. The collector, the C library and the graphics driver would otherwise keep what the
/// largest scene has needed. It takes some 100 ms, which the closed curtain hides.
/// </summary>
public sealed class UnusedMemory
{
    /// <summary>The frames in which the game unloads what the new scene does not need.</summary>
    const int DelayFrames = 10;

    /// <summary>
    /// On a computer with much memory the collector lets garbage pile up. Above this size it is asked to work: beside the game, or
    /// more thoroughly when nothing moves on the screen.
    /// </summary>
    const long GarbageBytes = 16 << 20;
    const double CheckSeconds = 1,
        StillSeconds = .1;

    /// <summary>
    /// While nothing moves, what is free goes back so often, even when it is less. Each time takes about 50 ms, or 10 ms without new objects.
    /// </summary>
    const double TidySeconds = 60;
    const long LittleGarbageBytes = 4 << 20;

    /// <summary>The start's last pictures and libraries arrive so long after its scene.</summary>
    const double StartSeconds = 10;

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
        lastRepack,
        lastTrim;
    long bytesBefore,
        holesBefore;

    public UnusedMemory(GlRenderer renderer)
    {
        this.renderer = renderer;
        Engine.Scenes.Changed += _ =>
        {
            // The last scene's atlas pages would otherwise lie beside the pictures of the new scene, which would be packed twice.
            if (isFirstScene)
                renderer.DeleteUnused();
            else
                ClearAtlas();
            renderer.ForgetUse();
            framesLeft = DelayFrames;
        };
    }

    /// <summary>Call this between frames.</summary>
    public void Step()
    {
        if (Engine.Clock.Real - lastCheck > CheckSeconds)
            CollectGarbage();
        if (framesLeft < 0 || framesLeft-- > 0)
            return;
        renderer.DeleteIdle();
        if (!isFirstScene)
            Compact();
        else
        {
            NativeHeap.EndStart();
            lastTrim = Engine.Clock.Real + StartSeconds - TidySeconds;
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
        Trim();
        bytesBefore = GC.GetTotalMemory(forceFullCollection: false);
        holesBefore = Holes(bytesBefore);
    }

    void Trim()
    {
        lastTrim = Engine.Clock.Real;
        SKGraphics.PurgeAllCaches(); // They hold scaled copies of pictures that were drawn once.
        NativeHeap.Trim();
    }

    /// <summary>Returns the memory that the collector holds without objects in it, as of its last collection.</summary>
    static long Holes(long objectBytes) => GC.GetGCMemoryInfo().TotalCommittedBytes - objectBytes;

    void CollectGarbage()
    {
        lastCheck = Engine.Clock.Real;
        Texture.DropEarlyPixels();
        renderer.DeleteUnused(); // Nothing is drawn while the screen rests.
        bool isStill = Engine.IdleSeconds > StillSeconds;
        renderer.DeleteLargeIdle(Engine.Painter.Current);
        if (isStill && Engine.Atlas.PageCount > ManyPages && lastCheck - lastRepack > RepackSeconds)
        {
            lastRepack = lastCheck;
            ClearAtlas();
        }
        bool isTidying = isStill && lastCheck - lastTrim > TidySeconds;
        long bytes = GC.GetTotalMemory(forceFullCollection: false),
            allowedBytes = isTidying ? LittleGarbageBytes : GarbageBytes;
        bool hasGarbage = bytes - bytesBefore > allowedBytes;
        bytesBefore = Math.Min(bytes, bytesBefore);
        if (isStill && (hasGarbage || Holes(bytes) - holesBefore > allowedBytes))
            Compact();
        else if (isTidying)
            Trim();
        else if (hasGarbage)
        {
            GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
            bytesBefore = bytes;
        }
    }
}
