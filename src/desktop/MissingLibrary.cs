using System.Text.RegularExpressions;

namespace Pelvane.Desktop;

/// <summary>Says what to install when a library of the system is missing, where .NET and SDL only say what they could not do.</summary>
static partial class MissingLibrary
{
    const string Packages = "libegl1 libgl1 libgl1-mesa-dri libfontconfig1";

    /// <returns>One sentence for the player, or null when the error has another cause.</returns>
    public static string? Explain(Exception error)
    {
        if (!OperatingSystem.IsLinux())
            return null;
        for (var cause = error; cause != null; cause = cause.InnerException)
            if (cause is DllNotFoundException && Missing().Match(cause.Message) is { Success: true } library)
                return Sentence($"The library {library.Groups[1].Value} is missing");
            else if (cause is SdlException && cause.Message.Contains("OpenGL"))
                return Sentence(cause.Message.TrimEnd('.'));
        return null;

        static string Sentence(string problem) =>
            $"{problem}. On Debian and Ubuntu, \"sudo apt install {Packages}\" installs what the game needs.";
    }

    /// <summary>Matches a library that one of ours needs. Ours themselves are listed with each folder where .NET has looked.</summary>
    [GeneratedRegex(@"^(lib(?!SkiaSharp|HarfBuzzSharp|SDL3|e_sqlite3)[^/\s:]+): cannot open shared object file", RegexOptions.Multiline)]
    private static partial Regex Missing();
}
