using System.Text.RegularExpressions;

namespace Pelvane;

/// <summary>
/// Removes credentials from log lines. No code logs one on purpose, but a URL or a JSON text that failed to parse may contain one, and
/// players attach log files to bug reports.
/// </summary>
public static partial class LogSecrets
{
    /// <summary>The names of fields that hold a credential. A device id signs its player in, and "ck" is a debug password.</summary>
    const string Names = @"(?:\w*(?:session|token|password|passphrase|secret|receipt|signature)\w*|device_?id|ck)";

    public static string Redact(string text) => Secret().Replace(text, "${before}***");

    /// <summary>Matches a JSON string member (also of JSON within JSON), a query or form field, or the user and password of a URL.</summary>
    [GeneratedRegex(
        $"""(?<before>"{Names}\\*"\s*:\s*\\*")(?:[^"\\]|\\.)*|(?<before>\b{Names}=)[^&\s"]+|(?<before>://)[^/\s"]+(?=@)""",
        RegexOptions.IgnoreCase
    )]
    private static partial Regex Secret();
}
