using System.Security.Cryptography;
using System.Text;

namespace Pelvane.Server;

/// <summary>Whoever reads the database must not be able to play as somebody else: it holds digests of what opens an account.</summary>
internal static class Secret
{
    public static string New() => Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(16));

    public static string Digest(string secret) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(secret)));
}
