using Pelvane.Drive;

if (args.Length == 0 || args.Contains("--help"))
{
    Console.WriteLine(
        """
        drive SCRIPT [options]     plays the lines of a file ("-": the keyboard) in the real program; docs/robot.md has the words
          --data FOLDER            the player's data; without it, a new and empty player
          --shape 9:20  --size 540x960  --language de  --server ADDRESS
          --window                 in a real window, to watch
          --program FILE           another program than the game, such as the gallery
        """
    );
    return args.Length == 0 ? 2 : 0;
}
try
{
    return new Drive(args).Run();
}
catch (Exception e) when (e is IOException or FormatException)
{
    Console.Error.WriteLine($"drive: {e.Message}");
    return 2;
}
