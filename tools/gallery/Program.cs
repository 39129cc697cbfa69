/*
 * Parses the command line and runs the mode it selects on one Stage, which is disposed after the
 * mode has returned its exit code.
 */
using Pelvane;
using Pelvane.Gallery;

return Options.Command(Run).Run(args);

static int Run(Options options)
{
    using var stage = new Stage(options);
    if (options.ShowsVehicles)
    {
        var workshop = new Workshop(options.Vehicle ?? 1);
        if (options.Sheet is { } sheet)
            return StepSheet.Save(stage, workshop, options.Vehicle, sheet);
        if (options.Garage is { } folder)
            return new GarageSheets(stage, workshop).Save(folder);
        if (options.Step is { } step)
            workshop.GoTo(step);
        workshop.Listen();
        new RecordDesk(workshop).Listen();
    }
    // The first matching arm wins, so --tour beats --texts; --vehicle alone also gets here and
    // ends in Play.
    return options switch
    {
        { Tour: true } => Tour.Run(stage),
        { Texts: true } => LongTexts.List(stage),
        { Studio: true } => new Studio(new(1)).Run(),
        { Shot: { } file } => stage.Save(file),
        _ => stage.Play(),
    };
}
