using System.Collections.Concurrent;

namespace Pelvane.Content;

/// <summary>A problem is an error or warning in a source, with its file and line.</summary>
public sealed record Problem(string File, int Line, string What, bool IsWarning = false)
{
    /// <summary>Formats the problem as compilers do, so that editors link to the line.</summary>
    public override string ToString() => $"{File}{(Line > 0 ? $"({Line})" : "")}: {(IsWarning ? "warning" : "error")}: {What}";
}

/// <summary>This list collects the problems of a build, so that an author sees all of them at once.</summary>
sealed class Problems
{
    readonly ConcurrentDictionary<Problem, bool> found = [];

    public void Error(string file, int line, string what) => found[new(file, line, what)] = true;

    public void Warning(string file, int line, string what) => found[new(file, line, what, IsWarning: true)] = true;

    public IReadOnlyList<Problem> All =>
        [
            .. found
                .Keys.OrderBy(static p => p.File, StringComparer.Ordinal)
                .ThenBy(static p => p.Line)
                .ThenBy(static p => p.What, StringComparer.Ordinal),
        ];
}
