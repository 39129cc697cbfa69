using System.Numerics;

namespace Pelvane.Gallery;

/// <summary>The command line.</summary>
sealed record Options
{
    public const string Help = """
        gallery [TEMPLATE]     opens a template, such as common/UI/prefab/game/GameLosePanel or sheets/kit; without one, a list of all
          --language CODE      en, fr, de, pt, es, ja, ko, ru, hi, it, zh-TW, uk, tr, pl, cs, hu
          --shape 9:20         another shape of the screen
          --size 540x960       of the window
          --shot FILE          saves a picture of it and ends
          --tour               opens and closes every panel once and tells what they leave behind
          --robot              plays the lines that come in (docs/robot.md); "open TEMPLATE" is a further word
          --offscreen          no window
          --data FOLDER        the player's data; without it, a new and empty player
        Run it in the folder that holds content/: templates are read from there. F5 reads them again, Escape goes back to the list.
        """;

    public string? Template { get; private set; }
    public string? Language { get; private set; }
    public Vector2 Shape { get; private set; } = new(9, 16);
    public Vector2? Size { get; private set; }
    public string? Shot { get; private set; }
    public string? Data { get; private set; }
    public bool Tour { get; private set; }
    public bool Robot { get; private set; }
    public bool Offscreen { get; private set; }
    public bool WantsHelp { get; private set; }

    /// <exception cref="FormatException">With words for whoever typed it.</exception>
    public static Options Parse(string[] words)
    {
        var o = new Options();
        var rest = new Arguments(words);
        while (rest.Read(out string word))
            switch (word)
            {
                case "--language": o.Language = rest.Value(); break;
                case "--shape": o.Shape = rest.Pair(':'); break;
                case "--size": o.Size = rest.Pair('x'); break;
                case "--shot": (o.Shot, o.Offscreen) = (rest.Value(), true); break;
                case "--data": o.Data = rest.Value(); break;
                case "--tour": o.Tour = o.Offscreen = true; break;
                case "--robot": o.Robot = true; break;
                case "--offscreen": o.Offscreen = true; break;
                case "--help" or "-h": o.WantsHelp = true; break;
                case ['-', ..]: throw new FormatException($"{word}: no such option (--help lists them)");
                default: o.Template = word; break;
            }
        return o;
    }
}
