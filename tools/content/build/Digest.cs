using System.Security.Cryptography;
using System.Text;

namespace Pelvane.Content;

/// <summary>These SHA-256 hashes serve as cache keys and version tags.</summary>
static class Digest
{
    public static string Of(ReadOnlySpan<byte> bytes) => Convert.ToHexStringLower(SHA256.HashData(bytes));

    /// <summary>Returns a hash prefix that is long enough to tell the versions of one file apart.</summary>
    public static string Short(ReadOnlySpan<byte> bytes) => Of(bytes)[..12];

    public static string Of(params ReadOnlySpan<string?> parts) => Of(Encoding.UTF8.GetBytes(string.Join('\n', parts)));
}
