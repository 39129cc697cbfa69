/*
 * Enforces the order of the game's folders, with a list of exceptions that may only get shorter.
 * FolderOrder finds the upward uses in the game's sources; one test refuses those that are not in
 * the list, and another refuses entries that no longer occur. The theory tries the rule itself on
 * small made-up files, without regard to the list.
 */
using System.Collections.Concurrent;

namespace Pelvane.Tests;

public class FolderOrderTests
{
    /// <summary>The known upward uses: in each line a file, a colon and the types. A line that starts with # is a comment.</summary>
    static readonly string list = Path.Combine(GameSources.RepositoryRoot, "tests", "structure", "UpwardUses.txt");

    /// <summary>
    /// The line "a/B.cs: X Y" gives the pairs (a/B.cs, X) and (a/B.cs, Y). Static fields are set in
    /// the order of the text, so this one has to stay below the path it reads.
    /// </summary>
    static readonly HashSet<(string File, string Type)> known =
    [
        .. from line in File.ReadLines(list)
        where line.Length > 0 && line[0] != '#'
        let parts = line.Split(": ")
        from type in parts[1].Split(' ')
        select (parts[0], type),
    ];

    /// <summary>
    /// Analysing all sources is slow, so the two tests that need the result share it, and the
    /// theory does not trigger it.
    /// </summary>
    static readonly Lazy<UpwardUse[]> uses = new(static () =>
    {
        var found = new ConcurrentBag<UpwardUse>();
        Parallel.ForEach(
            GameSources.Compilation.SyntaxTrees,
            file =>
            {
                foreach (var use in FolderOrder.FindUpwardUses(GameSources.Compilation, file))
                    found.Add(use);
            }
        );
        // The threads finish in any order, so sorting keeps the message stable. Distinct merges
        // uses of one type on the same line, which are equal records.
        return [.. found.Distinct().OrderBy(static use => use.File, StringComparer.Ordinal).ThenBy(static use => use.Line)];
    });

    [Fact]
    public void NoFileUsesAHigherFolder()
    {
        // The line number is left out of the comparison: a listed file may use the listed type in
        // any number of places, and edits that move lines do not matter.
        var refused = uses.Value.Where(static use => !known.Contains((use.File, use.Type))).ToArray();
        Assert.True(
            refused.Length == 0,
            $"These uses break the order of the folders in docs/structure.md, which says how to mend them:\n{string.Join<UpwardUse>('\n', refused)}"
        );
    }

    [Fact]
    public void TheListOfUpwardUsesShrinks()
    {
        var mended = known.Except(uses.Value.Select(static use => (use.File, use.Type))).Order().ToArray();
        Assert.True(
            mended.Length == 0,
            $"These upward uses are gone. Remove them from UpwardUses.txt:\n{string.Join('\n', mended.Select(static use => $"{use.File}: {use.Type}"))}"
        );
    }

    [Theory]
    [InlineData("framework/New.cs", "UICfg.MainPanel", "UICfg")]
    [InlineData("resources/New.cs", "DataKeyConst.PUSH_MAP_ENTER_TIME", "DataKeyConst")]
    [InlineData("ui/New.cs", "typeof(List<ThemeModel>)", "ThemeModel")]
    [InlineData("net/transport/New.cs", "new GameModel()", "GameModel")]
    [InlineData("garage/state/New.cs", "typeof(GarageManager)", "GarageManager")]
    [InlineData("garage/New.cs", "typeof(LoadingScene)", "LoadingScene")]
    [InlineData("resources/New.cs", "DataKeyConst.USER_GROUP_INDEX", null)]
    [InlineData("net/transport/New.cs", "UICfg.MainPanel", null)]
    [InlineData("garage/state/New.cs", "new GameModel()", null)]
    [InlineData("shell/New.cs", "typeof(GarageManager)", null)]
    public void ANewFileIsJudgedByItsFolder(string path, string expression, string? upwardType)
    {
        // The path need not exist on disk, as only its folder counts. Adding the tree yields a new
        // compilation and leaves the shared one unchanged.
        var file = GameSources.Parse(path, $"class New {{ object Use() => {expression}; }}");
        var found = FolderOrder.FindUpwardUses(GameSources.Compilation.AddSyntaxTrees(file), file);
        // No upward use gives null, which the last four cases expect. Two different ones make
        // SingleOrDefault throw.
        Assert.Equal(upwardType, found.Distinct().SingleOrDefault()?.Type);
    }
}
