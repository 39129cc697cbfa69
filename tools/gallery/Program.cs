using Pelvane.Gallery;

Options options;
try { options = new(args); }
catch (FormatException e)
{
    Console.Error.WriteLine($"gallery: {e.Message}");
    return 2;
}
if (options.WantsHelp)
{
    Console.WriteLine(Options.Help);
    return 0;
}
using var stage = new Stage(options);
return options switch
{
    { Tour: true } => Tour.Run(stage),
    { Shot: { } file } => stage.Save(file),
    _ => stage.Play(),
};
