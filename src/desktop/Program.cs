using Pelvane;
using Pelvane.Desktop;

ParentConsole.Attach();
GameStart.Preload();
return Options.Command(Play).Run(args);

static int Play(Options options)
{
    try
    {
        using var data = DataFolder.Open(options);
        using var log = new LogFile(Path.Combine(data.Folders.Data, "logs"));
        using var game = GameProgram.Start(options, data.Folders);
        return game.Run();
    }
    catch (Exception e) when (e is SdlException or StartException)
    {
        Console.Error.WriteLine($"Pelvane: {e.Message}");
        if (options.HasPlayer)
            MessageBox.ShowError("Pelvane", e.Message);
        return 1;
    }
}
