using System.Security.Cryptography;

namespace GameFramework.Runtime.Kits.FileKit;

/// <summary>AES-256 encryption of cached files, with one key and IV per installation. It only protects against a casual look.</summary>
public static class EncryUtils
{
    static readonly PerRun<Aes> cipher = new(() =>
    {
        byte[] secret = PlayerKey.Get("cache", 48);
        var made = Aes.Create();
        made.Key = secret[..32];
        made.IV = secret[32..];
        return made;
    });

    public static byte[] AESKey => cipher.Value.Key;
    public static byte[] AESIV => cipher.Value.IV;

    public static byte[] AESEncrypt(byte[] data) => cipher.Value.EncryptCbc(data, AESIV);

    public static byte[] AESDecrypt(byte[] data) => cipher.Value.DecryptCbc(data, AESIV);
}
