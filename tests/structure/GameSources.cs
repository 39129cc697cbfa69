/*
 * Parses the game's source files into one compilation that the structure tests query for symbols.
 * The root is found first, then the files below src/game are read and joined with the usings that
 * the project file would add. Both results are static and made once, so the tests share them.
 */
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;

namespace Pelvane.Tests;

/// <summary>The sources of the game as a Roslyn compilation. File paths are relative to src/game and use forward slashes.</summary>
static class GameSources
{
    // The project file adds these to every source file.
    const string ProjectUsings = """
        global using Pelvane;
        global using System;
        global using System.Collections;
        global using System.Collections.Generic;
        global using System.IO;
        global using System.Linq;
        global using System.Net.Http;
        global using System.Numerics;
        global using System.Threading;
        global using System.Threading.Tasks;
        """;

    public static string RepositoryRoot { get; } = FindRepositoryRoot();

    /// <summary>
    /// Compile reads RepositoryRoot, and static initializers run in the order of the text, so this
    /// property has to stay below it.
    /// </summary>
    public static CSharpCompilation Compilation { get; } = Compile();

    public static SyntaxTree Parse(string path, string code) => CSharpSyntaxTree.ParseText(code, path: path);

    static string FindRepositoryRoot()
    {
        // The search climbs from the folder of the test binaries. GetDirectoryName returns null
        // above the root of the drive, which ends the loop with an exception.
        string folder = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(folder, "Pelvane.slnx")))
            folder = Path.GetDirectoryName(folder) ?? throw new FileNotFoundException($"No Pelvane.slnx above {AppContext.BaseDirectory}");
        return folder;
    }

    static CSharpCompilation Compile()
    {
        string folder = Path.Combine(RepositoryRoot, "src", "game");
        var sources = Directory
            .GetFiles(folder, "*.cs", SearchOption.AllDirectories)
            .Select(file => Parse(Path.GetRelativePath(folder, file).Replace('\\', '/'), File.ReadAllText(file)))
            .Append(Parse("ProjectUsings.cs", ProjectUsings));
        // The runtime lists here the assemblies that the test process can load. The built game is
        // among them and has to go, or its types would exist twice, once as source and once as
        // metadata.
        var references = ((string)AppContext.GetData("TRUSTED_PLATFORM_ASSEMBLIES")!)
            .Split(Path.PathSeparator)
            .Where(static file => Path.GetFileName(file) != "Pelvane.Game.dll")
            .Select(static file => MetadataReference.CreateFromFile(file));
        // Create does not report compile errors; a name that cannot be resolved shows only when a
        // test asks the semantic model for it.
        return CSharpCompilation.Create("Pelvane.Game", sources, references, new(OutputKind.DynamicallyLinkedLibrary, allowUnsafe: true));
    }
}
