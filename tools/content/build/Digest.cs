using System.Security.Cryptography;
using System.Text;

namespace Pelvane.Content;

/// <summary>Short names for long contents: two that differ have different ones.</summary>
static class Digest
{
    public static string Of(ReadOnlySpan<byte> bytes) => Convert.ToHexStringLower(SHA256.HashData(bytes));

    /// <summary>Enough to tell the editions of one thing apart.</summary>
    public static string Short(ReadOnlySpan<byte> bytes) => Of(bytes)[..12];

    public static string Of(params ReadOnlySpan<string?> parts) => Of(Encoding.UTF8.GetBytes(string.Join('\n', parts)));
}
