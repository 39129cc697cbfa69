namespace Zanth;

/// <summary>What the identity service accepts and how it refuses. The game checks the same rules before it sends anything.</summary>
public static class IdentityRules
{
    public const int MinNameLength = 2,
        MaxNameLength = 30,
        MinPassphraseLength = 10,
        MaxPassphraseLength = 200;

    public const int WrongPassphraseCode = 140,
        NameTakenCode = 141,
        TooManyAttemptsCode = 142,
        InvalidTokenCode = 143;

    public static bool IsValidName(string name) => name.Length is >= MinNameLength and <= MaxNameLength && Nicknames.Clean(name) == name;

    /// <summary>Blanks at the end do not count, see the server's <c>Identities</c>.</summary>
    public static bool IsValidPassphrase(string passphrase) =>
        passphrase.Length <= MaxPassphraseLength && passphrase.TrimEnd().Length >= MinPassphraseLength;
}
