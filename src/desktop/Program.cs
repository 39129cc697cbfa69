using Pelvane;
using Pelvane.Desktop;
using Zanth.Localization;

Options options;
try
{
    options = new(args);
    if (options.Language is { } code && !Enum.TryParse<LanguageType_Zanth>(code.Replace('-', '_'), ignoreCase: true, out _))
        throw new FormatException($"--language {code}: there is no such language");
}
catch (FormatException e)
{
    Console.Error.WriteLine($"Pelvane: {e.Message}");
    return 2;
}
if (options.WantsHelp)
{
    Console.WriteLine(Options.Help);
    return 0;
}
try
{
    using var game = new GameProgram(options);
    return game.Run();
}
catch (SdlException e)
{
    Console.Error.WriteLine($"Pelvane: {e.Message}");
    return 1;
}
