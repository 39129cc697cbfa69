using System.Text.RegularExpressions;

namespace Pelvane.Desktop;

/// <summary>Says what to install when a library of the system is missing, where .NET and SDL only say what they could not do.</summary>
static partial class MissingLibrary
{
    const string Packages = "libegl1 libgl1 libgl1-mesa-dri libfontconfig1";

    /// <returns>What to tell the player, or null when the error has another cause.</returns>
    public static StartException? Explain(Exception error)
    {
        if (!OperatingSystem.IsLinux())
            return null;
        for (var cause = error; cause != null; cause = cause.InnerException)
            if (cause is DllNotFoundException && Missing().Match(cause.Message) is { Success: true } library)
                return new("library", library.Groups[1].Value, Packages);
            else if (cause is SdlException && cause.Message.Contains("OpenGL"))
                return new("graphics", cause.Message.TrimEnd('.'), Packages);
        return null;
    }

    /// <summary>Matches a library that one of ours needs. Ours themselves are listed with each folder where .NET has looked.</summary>
    [GeneratedRegex(@"^(lib(?!SkiaSharp|HarfBuzzSharp|SDL3|e_sqlite3)[^/\s:]+): cannot open shared object file", RegexOptions.Multiline)]
    private static partial Regex Missing();
}
