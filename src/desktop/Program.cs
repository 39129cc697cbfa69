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
        using var data = DataFolder.Open(options);
        if (data == null)
            return 0;
        using var log = new LogFile(Path.Combine(data.Folders.Data, "logs"));
        using var game = GameProgram.Start(options, data.Folders);
        return game.Run();
    }
    catch (Exception e) when (ReasonOf(e) is { } reason)
    {
        string words = reason is StartException known && options.HasPlayer ? known.In(LanguageOf(options)) : reason.Message;
        Terminal.Print($"Pelvane: {words}");
        if (options.HasPlayer)
            MessageBox.ShowError("Pelvane", words);
        return 1;
    }
}

static Exception? ReasonOf(Exception error) => MissingLibrary.Explain(error) ?? (error is SdlException or StartException ? error : null);

static LanguageType_Zanth LanguageOf(Options options)
{
    try
    {
        var language =
            options.Language
            ?? Localization_Zanth.ChoiceIn(GameProgram.PreferencesIn(DataFolder.Of(options)), new WindowlessDevice("").Language);
        return language == LanguageType_Zanth.hi && !MessageBox.HasAllLetters ? LanguageType_Zanth.en : language;
    }
    catch (Exception e) when (e is DllNotFoundException or TypeInitializationException)
    {
        return LanguageType_Zanth.en; // The library that is missing may be one that would tell the language.
    }
}
