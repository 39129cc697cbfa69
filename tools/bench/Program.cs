using Pelvane.Bench;

if (args.Contains("--help"))
{
    Console.WriteLine(
        """
        bench [words]            runs the measurements whose names hold one of the words; without any, all
        bench start              starts the program ten times: to the first screen, and its memory there
        bench career [N [DATA]]  a robot wins deals and refits every vehicle; on the way the program is killed N times
          --size 540x960         of the picture
          --frames 300           of each
          --content FOLDER       the built bundles; artifacts/content by default
        Times are milliseconds a frame; "work" is that of all threads together, drawing in software included. The machine may be
        shared: compare two states of the code in one sitting.
        """
    );
    return 0;
}
if (args is ["start", ..])
    return Starts.Run(10);
if (args is ["career", ..])
    return Careers.Run(int.Parse(args.ElementAtOrDefault(1) ?? "0"), args.ElementAtOrDefault(2));
var settings = Settings.Parse(args);
Console.WriteLine($"{"", -34}{"median", 8}{"worst", 8}{"work", 8}{"bytes", 9}   {settings.Width} x {settings.Height}");
foreach (
    var scene in ((BenchScene[])[.. Scenes.Engine, .. TruckScenes.All, .. GameScenes.All]).Where(s =>
        settings.Words.Count == 0 || settings.Words.Any(s.Name.Contains)
    )
)
    Console.WriteLine(Meter.Run(scene, settings));
return 0;
