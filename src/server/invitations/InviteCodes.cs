using System.Security.Cryptography;
using System.Text.RegularExpressions;

namespace Pelvane.Server;

/// <summary>Makes and reads the personal codes with which players invite friends.</summary>
internal static partial class InviteCodes
{
    /// <summary>The alphabet has no signs that look alike, and no vowels that could spell a word.</summary>
    const string Alphabet = "BCDFGHJKMNPQRTVWXZ346789";
    const int Length = 8;

    public static string New() => RandomNumberGenerator.GetString(Alphabet, Length);

    /// <summary>Finds the code in what a player has typed or pasted: the code in any case and spacing, or a whole invitation.</summary>
    /// <returns>The code, or an empty text when there is none.</returns>
    public static string Parse(string text)
    {
        if (InLink().Match(text) is { Success: true } link)
            text = link.Groups[1].Value;
        string code = string.Concat(text.Where(char.IsLetterOrDigit)).ToUpperInvariant();
        return code.Length == Length && code.All(Alphabet.Contains) ? code : "";
    }

    [GeneratedRegex(@"[?&]invite=([A-Za-z0-9]+)")]
    private static partial Regex InLink();
}
