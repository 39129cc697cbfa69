using Pelvane;
using Pelvane.Desktop;

NativeHeap.BeginStart();
ParentConsole.Attach();
GameStart.Preload();
return Options.Command(Play).Run(args);

static int Play(Options options)
{
    try
    {
        using var data = DataFolder.Open(options);
        if (data == null)
            return 0;
        using var log = new LogFile(Path.Combine(data.Folders.Data, "logs"));
        using var game = GameProgram.Start(options, data.Folders);
        return game.Run();
    }
    catch (Exception e) when (ReasonOf(e) is { } reason)
    {
        Terminal.Print($"Pelvane: {reason}");
        if (options.HasPlayer)
            MessageBox.ShowError("Pelvane", reason);
        return 1;
    }
}

static string? ReasonOf(Exception error) =>
    MissingLibrary.Explain(error) ?? (error is SdlException or StartException ? error.Message : null);
