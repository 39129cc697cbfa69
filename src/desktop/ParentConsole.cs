using System.Runtime.InteropServices;

namespace Pelvane.Desktop;

/// <summary>On Windows the game has no console window of its own, so its help and errors would be lost when it is started from one.</summary>
static partial class ParentConsole
{
    const int ParentProcess = -1;

    /// <summary>Sends the output to the console that started the game, if any. Call it before anything is written.</summary>
    public static void Attach()
    {
        if (OperatingSystem.IsWindows())
            AttachConsole(ParentProcess);
    }

    [LibraryImport("kernel32.dll")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool AttachConsole(int processId);
}
