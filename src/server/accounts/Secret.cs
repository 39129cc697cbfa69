using System.Security.Cryptography;
using System.Text;

namespace Pelvane.Server;

/// <summary>Creates and hashes tokens. The database stores only hashes of tokens and device ids, so reading it opens no account.</summary>
internal static class Secret
{
    public static string New() => Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(16));

    public static string Digest(string secret) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(secret)));
}
