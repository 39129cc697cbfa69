using System.Runtime.InteropServices;

namespace Pelvane;

/// <summary>
/// The heap of the C library, in which the graphics driver, the picture library and the database keep their memory. On other systems than
/// Linux nothing here does anything. docs/light.md tells what each option gains.
/// </summary>
public static partial class NativeHeap
{
    // The options of glibc's mallopt.
    const int ReserveOption = -2,
        OwnPagesOption = -3,
        HeapsOption = -8;

    /// <summary>The option of a Linux process that ends the use of large memory pages, which some systems give to every program.</summary>
    const int NoLargePagesOption = 41;

    /// <summary>How much is taken from the system at once: a lot while the game starts, and later what the C library takes by itself.</summary>
    const int StartReserveBytes = 32 << 20,
        ReserveBytes = 128 << 10;

    /// <summary>
    /// From this size on, a block gets memory pages of its own, which go back to the system at once. It is less than a large picture. By default
    /// the size grows with what is freed, and the holes that pictures leave stay in use.
    /// </summary>
    const int OwnPagesBytes = 1 << 20;

    /// <summary>Prepares the heap for the start. A program calls it before anything else, since each thread keeps the heap that it began with.</summary>
    public static void BeginStart()
    {
        Set(HeapsOption, 1);
        Set(ReserveOption, StartReserveBytes);
        Set(OwnPagesOption, OwnPagesBytes);
    }

    /// <summary>Ends what only makes the start quicker, and later keeps memory that is free.</summary>
    public static void EndStart()
    {
        Set(ReserveOption, ReserveBytes);
        if (OperatingSystem.IsLinux())
            SetProcessOption(NoLargePagesOption, 1, 0, 0, 0);
    }

    /// <summary>Gives what is free back to the system.</summary>
    public static void Trim()
    {
        if (OperatingSystem.IsLinux())
            TrimHeap(keptBytes: 0);
    }

    static void Set(int option, int value)
    {
        if (OperatingSystem.IsLinux())
            SetHeapOption(option, value);
    }

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int SetHeapOption(int option, int value);

    [LibraryImport("libc", EntryPoint = "prctl")]
    private static partial int SetProcessOption(int option, nuint value, nuint unused3, nuint unused4, nuint unused5);

    [LibraryImport("libc", EntryPoint = "malloc_trim")]
    private static partial int TrimHeap(nuint keptBytes);
}
