using Pelvane;
using Pelvane.Desktop;

Options options;
try { options = new(args); }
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
