using System.Numerics;

namespace Pelvane.Desktop;

/// <summary>The command line.</summary>
sealed record Options
{
    public const string Help = """
        Pelvane
          --data FOLDER      where the player's data is kept
          --language CODE    en, de, pt-BR, zh-TW ...
          --shape 9:20       another shape of the screen
          --size 540x960     of the window
          --server ADDRESS   another game server; "off" plays without one
          --offscreen        no window
          --robot            play the lines that come in (docs/robot.md)
          --shot FILE        save a picture of the first screen and end
        """;

    public string? Data { get; private set; }
    public string? Language { get; private set; }
    public Vector2 Shape { get; private set; } = new(9, 16);
    public Vector2? Size { get; private set; }
    public string? Server { get; private set; }
    public bool Offscreen { get; private set; }
    public bool Robot { get; private set; }
    public string? Shot { get; private set; }
    public bool WantsHelp { get; private set; }

    /// <exception cref="FormatException">With words for whoever typed it.</exception>
    public static Options Parse(string[] words)
    {
        var o = new Options();
        var rest = new Arguments(words);
        while (rest.Read(out string word))
            switch (word)
            {
                case "--data": o.Data = rest.Value(); break;
                case "--language": o.Language = rest.Value(); break;
                case "--shape": o.Shape = rest.Pair(':'); break;
                case "--size": o.Size = rest.Pair('x'); break;
                case "--server": o.Server = rest.Value(); break;
                case "--offscreen": o.Offscreen = true; break;
                case "--robot": o.Robot = true; break;
                case "--shot": (o.Shot, o.Offscreen) = (rest.Value(), true); break;
                case "--help" or "-h": o.WantsHelp = true; break;
                default: throw new FormatException($"{word}: no such option (--help lists them)");
            }
        return o;
    }
}
