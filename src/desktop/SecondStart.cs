using System.IO.Pipes;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;

namespace Pelvane.Desktop;

/// <summary>
/// Whoever starts the game a second time wants its window. The second process asks for it through a pipe, which only the same user can open,
/// and then ends.
/// </summary>
sealed partial class SecondStart : IDisposable
{
    const int ConnectMilliseconds = 200,
        AnswerMilliseconds = 3000;

    /// <summary>Lets any process come to the front in the caller's place.</summary>
    const int AnyProcess = -1;

    readonly string folder;
    readonly SdlWindow window;
    readonly CancellationTokenSource ended = new();

    /// <summary>Brings the window to the front whenever the game is started again with the same data folder.</summary>
    public SecondStart(string folder, SdlWindow window)
    {
        this.folder = folder;
        this.window = window;
        _ = Listen();
    }

    async Task Listen()
    {
        try
        {
            while (true)
                await AnswerNext();
        }
        catch (OperationCanceledException)
        {
            // The game ends.
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Info($"A second start of the game will not find this one: {e.Message}");
        }
    }

    async Task AnswerNext()
    {
        const PipeOptions options = PipeOptions.Asynchronous | PipeOptions.CurrentUserOnly;
        await using var pipe = new NamedPipeServerStream(PipeOf(folder), PipeDirection.InOut, 1, PipeTransmissionMode.Byte, options);
        await pipe.WaitForConnectionAsync(ended.Token);
        var raised = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        Engine.MainThread.Run(() =>
        {
            window.Raise();
            raised.SetResult();
        });
        await raised.Task.WaitAsync(ended.Token);
        try
        {
            await pipe.WriteAsync(new byte[1], ended.Token);
        }
        catch (IOException)
        {
            // The second process has waited too long and is gone. The next one finds the game again.
        }
    }

    /// <summary>Asks the game that uses a data folder to show its window. Returns false when none answers.</summary>
    public static bool RaiseFirst(string folder)
    {
        if (OperatingSystem.IsWindows())
            AllowSetForegroundWindow(AnyProcess);
        try
        {
            using var pipe = new NamedPipeClientStream(
                ".",
                PipeOf(folder),
                PipeDirection.InOut,
                PipeOptions.Asynchronous | PipeOptions.CurrentUserOnly
            );
            pipe.Connect(ConnectMilliseconds);
            using var patience = new CancellationTokenSource(AnswerMilliseconds);
            return pipe.ReadAsync(new byte[1], patience.Token).AsTask().GetAwaiter().GetResult() == 1;
        }
        catch (Exception e) when (e is TimeoutException or IOException or UnauthorizedAccessException or OperationCanceledException)
        {
            return false;
        }
    }

    static string PipeOf(string folder) =>
        "Pelvane-"
        + Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(Path.TrimEndingDirectorySeparator(Path.GetFullPath(folder)))))[
            ..16
        ];

    [LibraryImport("user32.dll")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool AllowSetForegroundWindow(int processId);

    public void Dispose() => ended.Cancel();
}
