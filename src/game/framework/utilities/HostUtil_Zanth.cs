/*
 * Passes hashing, escaping, XOR and AES calls on to StringUtil_Zanth and EncryUtils. The string
 * forms of AES also convert between text and UTF-8 bytes.
 */
using System.Text;

namespace Zanth.Common;

/// <summary>Aliases of <see cref="StringUtil_Zanth"/> and <see cref="EncryUtils"/>.</summary>
public static class HostUtil_Zanth
{
    public static string MD5Encrypt_Zanth(string str) => StringUtil_Zanth.MD5Encrypt_Zanth(str);

    [Unused]
    public static string MyEscapeURL_Zanth(string url) => StringUtil_Zanth.MyEscapeURL_Zanth(url);

    [Unused]
    public static string XorEncrypt_Zanth(string content, string secretKey) => StringUtil_Zanth.XorEncrypt_Zanth(content, secretKey);

    /// <summary>
    /// Overwrites the caller's array with the result. The key must not be empty when there is data.
    /// </summary>
    [Unused]
    public static string XorDecrypt_Zanth(char[] data, string secretKey) => StringUtil_Zanth.XorDecrypt_Zanth(data, secretKey);

    public static byte[] AESEncrypt(byte[] data) => EncryUtils.AESEncrypt(data);

    [Unused]
    public static byte[] AESEncrypt(string data) => AESEncrypt(Encoding.UTF8.GetBytes(data));

    public static byte[] AESDecrypt(byte[] data) => EncryUtils.AESDecrypt(data);

    /// <summary>
    /// The reader decodes UTF-8 and drops a leading byte order mark.
    /// </summary>
    [Unused]
    public static string AESDecryptToString(byte[] data) => new StreamReader(new MemoryStream(AESDecrypt(data))).ReadToEnd();
}
