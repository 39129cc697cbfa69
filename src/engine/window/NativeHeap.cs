using System.Runtime.InteropServices;

namespace Pelvane;

/// <summary>
/// The heap of the C library, in which the graphics driver, the picture library and the database keep their memory. On other systems than
/// Linux nothing here does anything. docs/performance.md tells what each option gains.
/// </summary>
public static partial class NativeHeap
{
    // The options of glibc's mallopt.
    const int TrimOption = -1,
        ReserveOption = -2,
        OwnPagesOption = -3,
        HeapsOption = -8;

    /// <summary>
    /// The option of a Linux process that ends the use of large memory pages, which some systems give to every program. What has asked for them
    /// keeps them if the system is new enough to make a difference.
    /// </summary>
    const int NoLargePagesOption = 41,
        ExceptAsked = 2;

    /// <summary>Tells madvise that a part of the memory shall get no large pages.</summary>
    const int NoLargePages = 15;

    /// <summary>How much is taken from the system at once: a lot while the game starts, and later what the C library takes by itself.</summary>
    const int StartReserveBytes = 32 << 20,
        ReserveBytes = 128 << 10;

    /// <summary>
    /// So much may be free at the heap's end before it goes back by itself. By default it is as little as the reserve, and while a scene loads,
    /// the same memory would go back and forth many times in each frame.
    /// </summary>
    const int TrimBytes = 4 << 20;

    /// <summary>
    /// From this size on, a block gets memory pages of its own, which go back to the system at once. It is less than a large picture. By default
    /// the size grows with what is freed, and the holes that pictures leave stay in use.
    /// </summary>
    const int OwnPagesBytes = 1 << 20;

    /// <summary>Where the part of the heap begins that holds the blocks without pages of their own.</summary>
    static nint smallBlocks;

    /// <summary>Prepares the heap for the start. A program calls it before anything else, since each thread keeps the heap that it began with.</summary>
    public static void BeginStart()
    {
        Set(HeapsOption, 1);
        Set(ReserveOption, StartReserveBytes);
        Set(OwnPagesOption, OwnPagesBytes);
        if (OperatingSystem.IsLinux())
            smallBlocks = MoveEnd(0);
    }

    /// <summary>Ends what only makes the start quicker, and later keeps memory that is free.</summary>
    public static void EndStart()
    {
        Set(ReserveOption, ReserveBytes);
        Set(TrimOption, TrimBytes);
        if (!OperatingSystem.IsLinux())
            return;
        if (SetProcessOption(NoLargePagesOption, 1, ExceptAsked, 0, 0) != 0 && GivesLargePagesToAll())
            SetProcessOption(NoLargePagesOption, 1, 0, 0, 0);
        SplitSmallBlocks();
    }

    /// <summary>Gives what is free back to the system.</summary>
    public static void Trim()
    {
        if (!OperatingSystem.IsLinux())
            return;
        TrimHeap(keptBytes: 0);
        SplitSmallBlocks();
    }

    /// <summary>
    /// Keeps the system from filling the gaps between small blocks with large pages. A block with pages of its own has no gaps, and with large
    /// ones a texture is there in a tenth of the time.
    /// </summary>
    static void SplitSmallBlocks()
    {
        nint begin = (smallBlocks + Environment.SystemPageSize - 1) & -Environment.SystemPageSize;
        Advise(begin, MoveEnd(0) - begin, NoLargePages);
    }

    static bool GivesLargePagesToAll()
    {
        const string Setting = "/sys/kernel/mm/transparent_hugepage/enabled";
        return File.Exists(Setting) && File.ReadAllText(Setting).Contains("[always]");
    }

    static void Set(int option, int value)
    {
        if (OperatingSystem.IsLinux())
            SetHeapOption(option, value);
    }

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int SetHeapOption(int option, int value);

    [LibraryImport("libc", EntryPoint = "prctl")]
    private static partial int SetProcessOption(int option, nuint value, nuint flags, nuint unused4, nuint unused5);

    [LibraryImport("libc", EntryPoint = "malloc_trim")]
    private static partial int TrimHeap(nuint keptBytes);

    /// <summary>Moves the end of the part for small blocks, and returns where it was.</summary>
    [LibraryImport("libc", EntryPoint = "sbrk")]
    private static partial nint MoveEnd(nint growth);

    [LibraryImport("libc", EntryPoint = "madvise")]
    private static partial int Advise(nint begin, nint length, int advice);
}
