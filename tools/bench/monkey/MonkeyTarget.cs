using System.Globalization;

namespace Pelvane.Bench;

/// <summary>An object on the screen that reacts to a press.</summary>
/// <param name="At">Its place as the robot's commands take it.</param>
/// <param name="IsPressed">Whether a press does something. Otherwise the object only follows the pointer, as a camera does.</param>
readonly record struct MonkeyTarget(string At, bool IsPressed, string Name)
{
    /// <summary>Reads the answer to the robot's command "targets".</summary>
    public static MonkeyTarget[] ReadAll(string answer) => [.. answer.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Read)];

    static MonkeyTarget Read(string words)
    {
        string[] parts = words.Split(',', 4);
        return new($"{parts[0]},{parts[1]}", parts[2] == "press", ShortName(parts[3]));
    }

    /// <summary>Returns the panel and the object, without the levels between them.</summary>
    static string ShortName(string path)
    {
        string[] names = path.Replace("(Clone)", "").Replace(".prefab", "").Split('/');
        string? panel = names.LastOrDefault(static name => name.EndsWith("Panel", StringComparison.Ordinal));
        return panel == null || panel == names[^1] ? names[^1] : $"{panel}/{names[^1]}";
    }
}
