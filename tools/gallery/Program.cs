using Pelvane.Gallery;

try
{
    return Run(new(args));
}
catch (FormatException e)
{
    Console.Error.WriteLine($"gallery: {e.Message}");
    return 2;
}

static int Run(Options options)
{
    if (options.WantsHelp)
    {
        Console.WriteLine(Options.Help);
        return 0;
    }
    using var stage = new Stage(options);
    if (options.ShowsVehicles)
    {
        var workshop = new Workshop(options.Vehicle ?? 1);
        if (options.Sheet is { } sheet)
            return StepSheet.Save(stage, workshop, options.Vehicle, sheet);
        if (options.Step is { } step)
            workshop.GoTo(step);
        workshop.Listen();
    }
    return options switch
    {
        { Tour: true } => Tour.Run(stage),
        { Studio: true } => new Studio(new(1)).Run(),
        { Shot: { } file } => stage.Save(file),
        _ => stage.Play(),
    };
}
