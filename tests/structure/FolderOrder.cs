using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace Pelvane.Tests;

/// <summary>A place where a file uses a type, or a member of a type, that is declared in a higher folder.</summary>
sealed record UpwardUse(string File, int Line, string Type, string DeclaredIn)
{
    public override string ToString() => $"src/game/{File}:{Line} uses {Type} from src/game/{DeclaredIn}";
}

/// <summary>The order of the game's lower folders, as docs/structure.md describes it.</summary>
static class FolderOrder
{
    /// <summary>The lowest folder comes first. Every other file is above all of these and may use anything.</summary>
    public static readonly string[] LowerFolders = ["framework/", "resources/", "ui/", "net/transport/"];

    public static IEnumerable<UpwardUse> FindUpwardUses(Compilation compilation, SyntaxTree file)
    {
        int level = LevelOf(file.FilePath);
        if (level == LowerFolders.Length)
            yield break;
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
            yield return new(file.FilePath, line, OutermostType(symbol).Name, declaredIn);
        }
    }

    /// <summary>Roslyn parses these contextual keywords as names.</summary>
    static bool IsKeyword(SimpleNameSyntax name) => name.Identifier.Text is "nameof" or "notnull" or "unmanaged";

    static int LevelOf(string path)
    {
        int level = Array.FindIndex(LowerFolders, folder => path.StartsWith(folder, StringComparison.Ordinal));
        return level < 0 ? LowerFolders.Length : level;
    }

    /// <summary>A partial class belongs to its lowest part, and each member to the file that declares it. Null outside the game.</summary>
    static string? LowestDeclaration(ISymbol symbol) =>
        symbol.Locations.Select(static location => location.SourceTree?.FilePath).OfType<string>().MinBy(LevelOf);

    static ISymbol OutermostType(ISymbol symbol) => symbol.ContainingType is { } outer ? OutermostType(outer) : symbol;
}
