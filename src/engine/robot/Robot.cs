using System.Collections;
using System.Collections.Concurrent;
using System.Globalization;
using System.Numerics;
using SkiaSharp;

namespace Pelvane;

/// <summary>
/// Drives the running program with text commands and answers each with "robot: ok …" or "robot: error …". docs/robot.md lists the commands.
/// Time advances in fixed steps.
/// </summary>
public sealed class Robot(SdlWindow window, RobotTime time)
{
    const float TimeoutSeconds = 20,
        LongTimeoutSeconds = 120;

    /// <summary>A search through all objects for many names takes longer than a frame.</summary>
    const int FramesBetweenLooks = 6;

    /// <summary>Extra commands that the program registers. Each takes the rest of the line and returns the answer.</summary>
    public static Dictionary<string, Func<string, string>> Commands { get; } = [];

    /// <summary>Returns the file of a picture that is due, or null. The robot asks after each frame, whatever the script does.</summary>
    public static Func<string?>? NextPicture { get; set; }

    readonly BlockingCollection<string> lines = [];
    readonly RobotInput input = new(window);
    IEnumerator? running,
        picture;
    string answer = "";
    bool leaving;

    /// <summary>The number of frames per sixtieth of a real second. Only one of them is drawn.</summary>
    public float Speed { get; private set; } = 1;

    /// <summary>The frames since the script has last asked for them.</summary>
    public FrameTimes Frames { get; } = new();

    /// <summary>Reads commands on a background thread, so that a silent script never blocks the game.</summary>
    public void Listen(TextReader from) =>
        new Thread(() =>
        {
            while (from.ReadLine() is { } line)
                lines.Add(line);
            lines.Add("quit");
        })
        {
            IsBackground = true,
            Name = "Robot",
        }.Start();

    /// <summary>Advances the current command; call it after each frame. Returns false when the script quits.</summary>
    public bool Step()
    {
        time.Tick();
        Engine.Painter.SkipsScreen = Engine.Clock.Frame % Math.Max(1, (int)Speed) != 0;
        picture ??= NextPicture?.Invoke() is { } due ? Shot(due) : null;
        if (picture?.MoveNext() == false)
            picture = null;
        if (running == null)
        {
            // Without a command the game runs at about normal speed, so that a slow script does not use up a deal's time.
            if (!lines.TryTake(out var line, Speed > 1 ? 1000 / 60 : 0))
                return true;
            line = line.Trim();
            if (line == "" || line[0] == '#')
            {
                Console.WriteLine("robot: ok");
                return true;
            }
            answer = "";
            running = Once(() => running = Play(line));
        }
        try
        {
            var step = running;
            if (step.MoveNext() || running != step)
                return true;
            Console.WriteLine(answer == "" ? "robot: ok" : "robot: ok " + answer.TrimEnd().Replace("\n", "\nrobot: | "));
        }
        catch (Exception e)
        {
            Console.WriteLine($"robot: error {e.Message.Replace('\n', ' ')}");
        }
        running = null;
        return !leaving;
    }

    IEnumerator Play(string line)
    {
        var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        string rest = line[words[0].Length..].Trim();
        switch (words[0])
        {
            case "wait":
                return WaitFor(words);
            case "any":
                return Any(words[1..]);
            case "tap":
                return Tap(rest, 2);
            case "hold":
                return Tap(string.Join(' ', words[1..^1]), (int)(Number(words[^1]) * 60));
            case "drag":
                return Drag(Point(words[1]), Place(words[2]), words.Length > 3 ? (int)(Number(words[3]) * 60) : 15);
            case "fling":
                return Drag(Point(words[1]), Place(words[2]), 4);
            case "press":
                return Once(() =>
                {
                    input.Move(Point(rest));
                    input.Button(down: true, Point(rest));
                });
            case "move":
                return Once(() => input.Move(Point(rest)));
            case "release":
                return Once(() => input.Button(down: false, Point(rest)));
            case "wheel":
                return Once(() => input.Wheel(Point(words[1]), Number(words[2])));
            case "type":
                return Once(() => input.Type(rest));
            case "key":
                return Once(() => input.Key(Enum.Parse<Key>(rest, ignoreCase: true)));
            case "window":
                return Once(() => input.Window(rest));
            case "resize":
                return Resize(rest);
            case "speed":
                return Once(() =>
                {
                    time.IsReal = rest == "real";
                    Speed = time.IsReal ? 1 : Number(rest);
                    if (Engine.Renderer?.Meshes is GlMeshPainter painter) // A drawn frame gets the time of those that are not drawn.
                        painter.PartSeconds = GlMeshPainter.UsualPartSeconds * Math.Max(1, Speed);
                });
            case "shot":
                return Shot(rest);
            case "where":
                return Once(() =>
                {
                    var p = ScreenPlace.RectOf(Find(rest));
                    answer = string.Create(CultureInfo.InvariantCulture, $"{p.Min.X:0} {p.Min.Y:0} {p.Width:0} {p.Height:0}");
                });
            case "text":
                return Once(() => answer = TextOf(rest));
            case "tree":
                return Once(() =>
                    answer = RobotQueries.Describe(words.Length > 1 ? Find(words[1]) : null, words.Length > 2 ? (int)Number(words[2]) : 99)
                );
            case "targets":
                return Once(() => answer = RobotTargets.Describe());
            case "choice":
                return Once(() => answer = Engine.Input.Choice.Shown?.Path ?? "");
            case "memory":
                return Once(() => answer = RobotMemory.Describe());
            case "frames":
                return Once(() => answer = string.Join('\n', Frames.TakeLongest()));
            case "expect":
                return Once(() => Expect(words, rest));
            case "errors":
                return Once(() => answer = Log.Errors.ToString());
            case "quit":
                return Once(() => leaving = true);
            default:
                if (!Commands.TryGetValue(words[0], out var word))
                    throw new FormatException($"no such word: {line}");
                return Once(() => answer = word(rest));
        }
    }

    static IEnumerator Once(Action act)
    {
        act();
        yield break;
    }

    /// <summary>
    /// Runs "wait 1.5", "wait panel X", "wait gone X" or "wait text X words". A trailing number is the timeout in seconds.
    /// </summary>
    static IEnumerator WaitFor(string[] words)
    {
        if (words.Length == 2)
        {
            for (float left = Number(words[1]); left > 0; left -= 1 / 60f)
                yield return null;
            yield break;
        }
        float timeoutSeconds =
            words.Length > 3 && words[1] != "text" && float.TryParse(words[^1], CultureInfo.InvariantCulture, out float given)
                ? given
                : TimeoutSeconds;
        string name = words[2];
        Func<bool> there = words[1] switch
        {
            "panel" or "object" => () => RobotQueries.Find(name) != null,
            "ready" => IsAtRest(name),
            "gone" => () => RobotQueries.Find(name) == null,
            "text" => () => RobotQueries.Find(name)?.GetInChildren<Text>()?.Value == string.Join(' ', words[3..]),
            _ => throw new FormatException($"wait for what? {string.Join(' ', words)}"),
        };
        for (float waited = 0; !there(); waited += 1 / 60f)
        {
            if (waited > timeoutSeconds)
                throw new TimeoutException($"waited {timeoutSeconds} s: {string.Join(' ', words[1..])}");
            yield return null;
        }
    }

    /// <summary>Waits until one of the objects is at rest and interactable, and answers with its name.</summary>
    IEnumerator Any(string[] names)
    {
        var watched = names
            .Select(static name => (Name: name, IsAtRest: IsAtRest(name, static o => o.Get<Control>() is not { Interactable: false })))
            .ToList();
        for (float waited = 0; waited < LongTimeoutSeconds; waited += FramesBetweenLooks / 60f)
        {
            if (watched.FindAll(static one => one.IsAtRest()) is [var first, ..])
            {
                answer = first.Name;
                yield break;
            }
            for (int frame = 0; frame < FramesBetweenLooks; frame++)
                yield return null;
        }
        throw new TimeoutException($"waited {LongTimeoutSeconds} s: nothing of it can be touched");
    }

    /// <summary>
    /// Returns a check, to be polled each frame, that an object can be hit and has not moved since the last frame. A button that pulses in
    /// its place is at rest.
    /// </summary>
    static Func<bool> IsAtRest(string name, Func<SceneObject, bool>? counts = null)
    {
        Vector2 last = default;
        return () =>
        {
            if (
                RobotQueries.FindAll(name).FirstOrDefault(o => counts?.Invoke(o) != false && ScreenPlace.PointOn(o, out _) != null)
                is not { } o
            )
                return false;
            var before = last;
            return Vector2.Distance(last = ScreenPlace.RectOf(o).Centre, before) < .05f;
        };
    }

    /// <summary>Resizes the window to "960x540" and answers the size of the screen in points.</summary>
    IEnumerator Resize(string size)
    {
        if (size.Split('x') is not [var width, var height])
            throw new FormatException($"resize wants width and height, such as 960x540, not \"{size}\"");
        window.Resize((int)Number(width), (int)Number(height));
        yield return null;
        answer = $"{Engine.Screen.Width:0} {Engine.Screen.Height:0}";
    }

    IEnumerator Tap(string what, int frames)
    {
        var point = Point(what);
        input.Move(point);
        input.Button(down: true, point);
        for (int i = 0; i < frames; i++)
            yield return null;
        input.Button(down: false, point);
        yield return null;
    }

    IEnumerator Drag(Vector2 from, Vector2 to, int frames)
    {
        input.Move(from);
        input.Button(down: true, from);
        yield return null;
        for (int i = 1; i <= frames; i++)
        {
            input.Move(Vector2.Lerp(from, to, (float)i / frames));
            yield return null;
        }
        input.Button(down: false, to);
        yield return null;
    }

    /// <summary>Resolves a target: screen points from the lower left such as "540,960", or the name of an object that can be hit.</summary>
    static Vector2 Point(string what)
    {
        if (
            what.Split(',') is [var x, var y]
            && float.TryParse(x, CultureInfo.InvariantCulture, out float px)
            && float.TryParse(y, CultureInfo.InvariantCulture, out float py)
        )
            return new(px, py);
        // Of several objects with one name, such as a card and its ghost, the one that takes hits is meant.
        foreach (var other in RobotQueries.FindAll(what))
            if (ScreenPlace.PointOn(other, out _) is { } free)
                return free;
        return ScreenPlace.PointOn(Find(what), out var cover)
            ?? throw new InvalidOperationException($"{what} cannot be touched{(cover == null ? "" : $": {cover.Path} lies over it")}");
    }

    /// <summary>Resolves the end of a drag, which may be covered by other objects.</summary>
    static Vector2 Place(string what) => what.Contains(',') ? Point(what) : ScreenPlace.RectOf(Find(what)).Centre;

    static SceneObject Find(string name) => RobotQueries.Find(name) ?? throw new KeyNotFoundException($"there is no {name} on the screen");

    static string TextOf(string name) => Find(name).GetInChildren<Text>()?.Value ?? throw new KeyNotFoundException($"{name} shows no text");

    static void Expect(string[] words, string rest)
    {
        bool met = words[1] switch
        {
            "object" or "panel" => RobotQueries.Find(words[2]) != null,
            "no" => RobotQueries.Find(words[2]) == null,
            "text" => TextOf(words[2]) == string.Join(' ', words[3..]),
            "errors" => Log.Errors <= Number(words[2]),
            _ => throw new FormatException($"expect what? {rest}"),
        };
        if (!met)
            throw new InvalidOperationException($"not as expected: {rest}{(words[1] == "text" ? $", but \"{TextOf(words[2])}\"" : "")}");
    }

    IEnumerator Shot(string file)
    {
        // At high speed frames are skipped, so one frame brings the screen up to date and another renders it in fine detail.
        for (int i = 0; i < 2 && Speed >= 2; i++)
        {
            Engine.Painter.SkipsScreen = false;
            yield return null;
        }
        using var picture = (Engine.Renderer ?? throw new InvalidOperationException("nothing is drawn")).Capture();
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        using var stream = File.Create(file);
        picture.Encode(stream, SKEncodedImageFormat.Png, 90);
    }

    static float Number(string word) => float.Parse(word, CultureInfo.InvariantCulture);
}
