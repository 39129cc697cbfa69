using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace Pelvane.Tests;

/// <summary>A place where a file uses a type, or a member of a type, that is declared in a higher folder.</summary>
sealed record UpwardUse(string File, int Line, string Type, string DeclaredIn)
{
    public override string ToString() => $"src/game/{File}:{Line} uses {Type} from src/game/{DeclaredIn}";
}

/// <summary>The order of the game's folders. The first table of docs/structure.md is where it is written down.</summary>
static class FolderOrder
{
    /// <summary>Stands for the folders of this name in all features. They share a place, and may use each other.</summary>
    const string State = "state";

    /// <summary>Every event and model is reached through the one application object, which makes them all.</summary>
    const string Application = "GameArchitecture";

    /// <summary>The lowest folder comes first. Files that lie in none, right in src/game, are above all of them.</summary>
    static readonly string[] folders = ReadFolders();

    static string[] ReadFolders()
    {
        var rows = File.ReadLines(Path.Combine(GameSources.RepositoryRoot, "docs", "structure.md"))
            .SkipWhile(static line => !line.StartsWith('|'))
            .TakeWhile(static line => line.StartsWith('|'));
        // The names stand in backticks in the first column.
        return [.. rows.SelectMany(static row => row.Split('|')[1].Split('`').Where(static (_, index) => index % 2 == 1))];
    }

    public static IEnumerable<UpwardUse> FindUpwardUses(Compilation compilation, SyntaxTree file)
    {
        int level = LevelOf(file.FilePath);
        var model = compilation.GetSemanticModel(file);
        foreach (var name in file.GetRoot().DescendantNodes().OfType<SimpleNameSyntax>())
        {
            int line = name.GetLocation().GetLineSpan().StartLinePosition.Line + 1;
            var found = model.GetSymbolInfo(name);
            var symbol = found.Symbol ?? found.CandidateSymbols.FirstOrDefault();
            // A name that does not resolve could hide an upward use.
            if (symbol == null && !IsKeyword(name) && model.GetTypeInfo(name).Type is IErrorTypeSymbol)
                throw new InvalidOperationException($"src/game/{file.FilePath}:{line}: {name} is unknown. Does GameSources lack a using?");
            if (symbol is null or INamespaceSymbol || LowestDeclaration(symbol) is not { } declaredIn || LevelOf(declaredIn) <= level)
                continue;
            string type = OutermostType(symbol).Name;
            if (type != Application)
                yield return new(file.FilePath, line, type, declaredIn);
        }
    }

    /// <summary>Roslyn parses these contextual keywords as names.</summary>
    static bool IsKeyword(SimpleNameSyntax name) => name.Identifier.Text is "nameof" or "notnull" or "unmanaged";

    static int LevelOf(string path)
    {
        if (!path.Contains('/'))
            return folders.Length;
        string folder = path.Contains($"/{State}/")
            ? State
            : folders.Where(folder => path.StartsWith(folder + "/", StringComparison.Ordinal)).MaxBy(static folder => folder.Length)
                ?? throw new InvalidOperationException($"The first table of docs/structure.md has no place for src/game/{path}");
        return Array.IndexOf(folders, folder);
    }

    /// <summary>A partial class belongs to its lowest part, and each member to the file that declares it. Null outside the game.</summary>
    static string? LowestDeclaration(ISymbol symbol) =>
        symbol.Locations.Select(static location => location.SourceTree?.FilePath).OfType<string>().MinBy(LevelOf);

    static ISymbol OutermostType(ISymbol symbol) => symbol.ContainingType is { } outer ? OutermostType(outer) : symbol;
}
