/*
 * Prepares the process, then parses the command line and runs Play, whose result becomes the exit
 * code.
 */
using Pelvane;
using Pelvane.Desktop;
using Zanth.Localization;

UnusedMemory.ShareHeap();
ParentConsole.Attach();
GameStart.Preload();
return Options.Command(Play).Run(args);

static int Play(Options options)
{
    try
    {
        // Disposal runs in reverse order: the game ends first, then the log closes, and the
        // folder's lock goes last.
        using var data = DataFolder.Open(options);
        if (data == null)
            return 0;
        using var log = new LogFile(Path.Combine(data.Folders.Data, "logs"));
        using var game = GameProgram.Start(options, data.Folders);
        return game.Run();
    }
    catch (Exception e) when (e.GetBaseException() is SdlException or StartException or DllNotFoundException)
    {
        // The base exception is shown because the cause may arrive wrapped, for instance by a type
        // initializer.
        var reason = e.GetBaseException();
        string words = reason is StartException known && options.HasPlayer ? known.In(LanguageOf(options)) : reason.Message;
        Terminal.Print($"Pelvane: {words}");
        if (options.HasPlayer)
            MessageBox.ShowError("Pelvane", words);
        return 1;
    }
}

static LanguageType_Zanth LanguageOf(Options options) => options.Language ?? Localization_Zanth.OfSystem(new WindowlessDevice("").Language);
