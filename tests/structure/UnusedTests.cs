/*
 * Keeps the [Unused] marks in the game truthful, for methods and for constants that hold template
 * paths. For methods, the first test gathers the symbols named in the game's code and the words
 * found in templates and other programs, then compares each declaration with both. For paths, the
 * second test looks for the template file. A missing mark fails as well as a needless one, so a
 * mark has to go once its method or path comes into use.
 */
using System.Collections.Concurrent;
using System.Text.RegularExpressions;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace Pelvane.Tests;

public class UnusedTests
{
    /// <summary>
    /// This is the full class name, as Roslyn reports it, although the code writes [Unused].
    /// </summary>
    const string Mark = "UnusedAttribute";

    /// <summary>The compiler calls these without their names standing in the code.</summary>
    static readonly string[] calledByTheCompiler = ["Add", "Deconstruct", "Dispose", "GetEnumerator"];

    [Fact]
    public void AnOperationThatNothingCallsSaysSo()
    {
        // Both sets must be complete before the loop starts, because a method may be called from
        // any file.
        var called = FindCalls();
        var known = FindNamesElsewhere();
        List<string> unmarked = [],
            wronglyMarked = [];
        foreach (var file in GameSources.Compilation.SyntaxTrees)
        {
            var model = GameSources.Compilation.GetSemanticModel(file);
            foreach (var syntax in file.GetRoot().DescendantNodes().OfType<MethodDeclarationSyntax>())
            {
                var method = model.GetDeclaredSymbol(syntax)!;
                bool isMarked = IsMarked(method);
                // The words from elsewhere are compared by name alone, so one match in a template
                // or tool counts for all methods of that name, whatever their class.
                bool isCalled = called.Contains(method) || known.Contains(method.Name) || IsCalledByOthers(method);
                // The two values have to differ. Both true means a called method with a mark, and
                // both false means an uncalled one without it.
                if (isCalled == isMarked)
                    (isMarked ? wronglyMarked : unmarked).Add(
                        $"src/game/{file.FilePath}:{syntax.Identifier.GetLocation().GetLineSpan().StartLinePosition.Line + 1} {method.Name}"
                    );
            }
        }
        Assert.True(
            unmarked.Count == 0,
            $"Nothing calls these methods. Remove them, or mark them [Unused] if they belong to their class:\n{string.Join('\n', unmarked)}"
        );
        Assert.True(wronglyMarked.Count == 0, $"These methods are called. Remove their [Unused]:\n{string.Join('\n', wronglyMarked)}");
    }

    [Theory]
    [InlineData("Zanth.UICfg"), InlineData("Zanth.Common.PrefabRes_Zanth")]
    public void APathWithoutATemplateSaysSo(string type)
    {
        // The constants hold paths relative to the content folder, so the file names are brought
        // into the same form, with forward slashes.
        string content = Path.Combine(GameSources.RepositoryRoot, "content");
        // The game finds a template whatever the case of its letters.
        var templates = Directory
            .EnumerateFiles(content, "*.xml", SearchOption.AllDirectories)
            .Select(file => Path.GetRelativePath(content, file).Replace('\\', '/'))
            .ToHashSet(StringComparer.OrdinalIgnoreCase);
        // Only constant strings are checked. A value with {0} is a pattern that is filled in at
        // run time, so no single file belongs to it. For the others exactly one of two things must
        // hold: the template exists, or the field is marked.
        foreach (var path in GameSources.Compilation.GetTypeByMetadataName(type)!.GetMembers().OfType<IFieldSymbol>())
            if (path.ConstantValue is string value && !value.Contains("{0}"))
                Assert.True(
                    templates.Contains(Path.ChangeExtension(value, ".xml")) != IsMarked(path),
                    $"{path}: a path without a template is marked [Unused], and no other one"
                );
    }

    static bool IsMarked(ISymbol symbol) => symbol.GetAttributes().Any(static attribute => attribute.AttributeClass?.Name == Mark);

    /// <summary>Returns the methods that another member of the game names.</summary>
    static HashSet<ISymbol> FindCalls()
    {
        // The files are analysed in parallel, which a plain list or set would not survive.
        // Duplicates in the bag vanish when the result becomes a set.
        var called = new ConcurrentBag<ISymbol>();
        Parallel.ForEach(
            GameSources.Compilation.SyntaxTrees,
            file =>
            {
                var model = GameSources.Compilation.GetSemanticModel(file);
                foreach (var name in file.GetRoot().DescendantNodes().OfType<SimpleNameSyntax>())
                {
                    var found = model.GetSymbolInfo(name);
                    // When Roslyn cannot settle on one symbol, all candidates count as called.
                    // That may hide an unused method, but it does not blame a used one.
                    foreach (var symbol in found.Symbol is { } one ? [one] : found.CandidateSymbols)
                        if (symbol is IMethodSymbol method)
                        {
                            // An extension method called as x.F() appears in a reduced form, and a
                            // generic one as F<int>. Both are led back to the declaration, since
                            // the test looks up declared symbols and would not find the other
                            // forms.
                            var declared = (method.ReducedFrom ?? method).OriginalDefinition;
                            var caller = name.FirstAncestorOrSelf<MethodDeclarationSyntax>();
                            // A method that only calls itself remains uncalled. A name outside any
                            // method, such as in a field initializer or a constructor, has no
                            // caller here and counts. Two methods that call only each other both
                            // count as called.
                            if (caller == null || !SymbolEqualityComparer.Default.Equals(model.GetDeclaredSymbol(caller), declared))
                                called.Add(declared);
                        }
                }
            }
        );
        // Symbols need their own comparer, so that equal ones match even if they are different
        // objects.
        return new(called, SymbolEqualityComparer.Default);
    }

    /// <summary>Returns all words of the templates, and of the programs that use the game.</summary>
    static HashSet<string> FindNamesElsewhere()
    {
        string root = GameSources.RepositoryRoot;
        // Only the top folder of src/desktop is read, while content and tools are searched to
        // their full depth.
        IEnumerable<string> files =
        [
            .. Directory.EnumerateFiles(Path.Combine(root, "content"), "*.xml", SearchOption.AllDirectories),
            .. Directory.EnumerateFiles(Path.Combine(root, "src", "desktop"), "*.cs"),
            .. Directory.EnumerateFiles(Path.Combine(root, "tools"), "*.cs", SearchOption.AllDirectories),
        ];
        // Each run of letters, digits and underscores is a word, so onclick="Open" yields
        // "onclick" and "Open". Words in comments and strings count too.
        return [.. files.SelectMany(static file => Regex.Matches(File.ReadAllText(file), @"\w+").Select(static word => word.Value))];
    }

    /// <summary>Whether the method is called through a base class or an interface, by reflection or by the compiler.</summary>
    static bool IsCalledByOthers(IMethodSymbol method) =>
        method.IsOverride
        || method.ContainingType.TypeKind == TypeKind.Interface
        || method.ExplicitInterfaceImplementations.Length > 0
        || calledByTheCompiler.Contains(method.Name)
        || method.GetAttributes().Any(static attribute => attribute.AttributeClass?.Name != Mark)
        || method
            .ContainingType.AllInterfaces.SelectMany(static type => type.GetMembers())
            .Any(member =>
                SymbolEqualityComparer.Default.Equals(method.ContainingType.FindImplementationForInterfaceMember(member), method)
            );
}
