using System.Numerics;

namespace Pelvane;

/// <summary>What every program with a window can be told when it starts. Heirs add their own words.</summary>
public abstract record StartOptions
{
    public const string Shared = """
          --data FOLDER        where the player's data is kept
          --language CODE      en, fr, de, pt, es, ja, ko, ru, hi, it, zh-TW, uk, tr, pl, cs, hu
          --shape 9:20         another shape of the screen
          --size 540x960       of the window
          --shot FILE          save a picture of what comes first, and end
          --offscreen          no window
          --robot              play the lines that come in (docs/robot.md)
        """;

    public string? Data { get; private set; }
    public string? Language { get; private set; }
    public Vector2 Shape { get; private set; } = new(9, 16);
    public Vector2? Size { get; private set; }
    public string? Shot { get; private set; }
    public bool Offscreen { get; protected set; }
    public bool Robot { get; private set; }
    public bool WantsHelp { get; private set; }

    /// <exception cref="FormatException">With words for whoever typed it.</exception>
    protected StartOptions(string[] words)
    {
        var rest = new Arguments(words);
        while (rest.Read(out string word))
            switch (word)
            {
                case "--data":
                    Data = rest.Value();
                    break;
                case "--language":
                    Language = rest.Value();
                    break;
                case "--shape":
                    Shape = rest.Pair(':');
                    break;
                case "--size":
                    Size = rest.Pair('x');
                    break;
                case "--shot":
                    (Shot, Offscreen) = (rest.Value(), true);
                    break;
                case "--offscreen":
                    Offscreen = true;
                    break;
                case "--robot":
                    Robot = true;
                    break;
                case "--help" or "-h":
                    WantsHelp = true;
                    break;
                default:
                    if (!Take(word, rest))
                        throw new FormatException($"{word}: no such option (--help lists them)");
                    break;
            }
    }

    /// <returns>False for a word that nobody knows.</returns>
    protected abstract bool Take(string word, Arguments rest);
}
