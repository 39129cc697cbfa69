using System.Globalization;
using System.Security.Cryptography;
using System.Text;

namespace Zanth.Utils;

/// <summary>Hashes, escapes and splits strings.</summary>
public static class StringUtil_Zanth
{
    /// <summary>The MD5 hash as 32 lower-case hex digits. Cache files are named by it.</summary>
    public static string MD5Encrypt_Zanth(string str) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(str)));

    public static string MyEscapeURL_Zanth(string url) => Uri.EscapeDataString(url);

    /// <summary>Obfuscates a string with XOR, which is no protection. Applying it twice with the same key restores the string.</summary>
    public static string XorEncrypt_Zanth(string content, string secretKey) => XorDecrypt_Zanth(content.ToCharArray(), secretKey);

    public static string XorDecrypt_Zanth(char[] data, string secretKey)
    {
        for (int i = 0; i < data.Length; i++)
            data[i] ^= secretKey[i % secretKey.Length];
        return new(data);
    }

    /// <summary>Splits a string into integers: "1.2.30" gives 1, 2, 30.</summary>
    [Unused]
    public static List<int> GetSplitStr(string str, string splitChar) =>
        [.. str.Split(splitChar).Select(static part => int.Parse(part, CultureInfo.InvariantCulture))];
}
