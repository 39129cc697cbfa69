using System.Globalization;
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
        for (int i = 0; i < words.Length; i++)
        {
            string word = words[i];
            string Next() => ++i < words.Length ? words[i] : throw new FormatException($"{word} wants a value");
            switch (word)
            {
                case "--data": o.Data = Next(); break;
                case "--language": o.Language = Next(); break;
                case "--shape": o.Shape = Pair(Next(), ':'); break;
                case "--size": o.Size = Pair(Next(), 'x'); break;
                case "--server": o.Server = Next(); break;
                case "--offscreen": o.Offscreen = true; break;
                case "--robot": o.Robot = true; break;
                case "--shot": (o.Shot, o.Offscreen) = (Next(), true); break;
                case "--help" or "-h": o.WantsHelp = true; break;
                default: throw new FormatException($"{word}: no such option (--help lists them)");
            }
        }
        return o;
    }

    static Vector2 Pair(string text, char between) =>
        text.Split(between) is [var a, var b] && float.TryParse(a, CultureInfo.InvariantCulture, out float x) && float.TryParse(b, CultureInfo.InvariantCulture, out float y) && x > 0 && y > 0
            ? new(x, y) : throw new FormatException($"\"{text}\": write two numbers like 9{between}16");
}
