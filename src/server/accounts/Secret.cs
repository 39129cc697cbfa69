using System.Security.Cryptography;
using System.Text;

namespace Pelvane.Server;

/// <summary>Creates and hashes tokens. The database stores only hashes of tokens and device ids, so reading it opens no account.</summary>
internal static class Secret
{
    public static string New() => Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(16));

    /// <summary>Compares two secrets in constant time.</summary>
    public static bool AreEqual(string sent, string expected) =>
        CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(sent), Encoding.UTF8.GetBytes(expected));

    public static string Digest(string secret) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(secret)));
}
