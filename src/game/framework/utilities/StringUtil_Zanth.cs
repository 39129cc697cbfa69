using System.Globalization;
using System.Security.Cryptography;
using System.Text;

namespace Zanth.Utils;

/// <summary>Digests, escapes and splits texts.</summary>
public static class StringUtil_Zanth
{
    /// <summary>32 lower-case digits; they name cached files.</summary>
    public static string MD5Encrypt_Zanth(string str) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(str)));

    public static string MyEscapeURL_Zanth(string url) => Uri.EscapeDataString(url);

    /// <summary>No protection: it only hides a text from a glance. Twice with the same key gives the text back.</summary>
    public static string XorEncrypt_Zanth(string content, string secretKey) => XorDecrypt_Zanth(content.ToCharArray(), secretKey);

    public static string XorDecrypt_Zanth(char[] data, string secretKey)
    {
        for (int i = 0; i < data.Length; i++)
            data[i] ^= secretKey[i % secretKey.Length];
        return new(data);
    }

    /// <summary>"1.2.30" to 1, 2, 30.</summary>
    public static List<int> GetSplitStr(string str, string splitChar) =>
        [.. str.Split(splitChar).Select(static part => int.Parse(part, CultureInfo.InvariantCulture))];
}
