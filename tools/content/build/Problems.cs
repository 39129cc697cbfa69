using System.Collections.Concurrent;

namespace Pelvane.Content;

/// <summary>Something wrong in a source, with the place that its author has to look at.</summary>
public sealed record Problem(string File, int Line, string What, bool IsWarning = false)
{
    /// <summary>In the form that editors and builds make a link of.</summary>
    public override string ToString() => $"{File}{(Line > 0 ? $"({Line})" : "")}: {(IsWarning ? "warning" : "error")}: {What}";
}

/// <summary>Everything that a build finds, so that an author sees all of it at once.</summary>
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
