using System.Security.Cryptography;

namespace Zanth.ResLoad;

/// <summary>The disk cache of downloaded images and bundles. A file is named by the MD5 hash of its URL.</summary>
static class ImageFiles
{
    /// <summary>This text in a file name or URL marks the image as encrypted.</summary>
    public const string Encrypted = "_encry";
    const int KeyBytes = 32,
        IvBytes = 16;

    public static string Folder => Path.Combine(Engine.Folders.Persistent, "Local", "Images");

    public static string NameOf(string url) => HostUtil_Zanth.MD5Encrypt_Zanth(ContentHost.WithoutServer(url));

    public static string PathOf(string url, string ending) => Path.Combine(Folder, NameOf(url) + ending);

    /// <summary>Returns the path of the cached image, or "" when there is none.</summary>
    public static string Find(string url) => new[] { PathOf(url, ".png"), PathOf(url, Encrypted + ".png") }.FirstOrDefault(File.Exists, "");

    /// <summary>Decodes a cached file. Returns null when it is not an image. It may be called on any thread.</summary>
    public static Texture? Read(string file) =>
        Decode(File.ReadAllBytes(file), file.Contains(Encrypted) ? EncryUtils.AESDecrypt : null).Texture;

    /// <summary>Returns the texture (null when the bytes are not an image) and the decrypted bytes.</summary>
    public static (Texture? Texture, byte[] Plain) DecodeDownload(string url, byte[] body) =>
        Decode(body, url.Contains(Encrypted) ? DecryptDownload : null);

    /// <summary>Decrypts with the key that the build shares with the content server. No server knows the cache's key.</summary>
    static byte[] DecryptDownload(byte[] body)
    {
        byte[] secret = Convert.FromHexString(ServerDef_Zanth.ContentKey);
        if (secret.Length != KeyBytes + IvBytes)
            throw new FormatException($"it has {secret.Length} bytes, not {KeyBytes + IvBytes}");
        using var cipher = Aes.Create();
        cipher.Key = secret[..KeyBytes];
        return cipher.DecryptCbc(body, secret[KeyBytes..]);
    }

    static (Texture? Texture, byte[] Plain) Decode(byte[] bytes, Func<byte[], byte[]>? decrypt)
    {
        try
        {
            byte[] plain = decrypt?.Invoke(bytes) ?? bytes;
            return (Texture.Decode(plain), plain);
        }
        catch (FormatException e)
        {
            Log.Warning($"An encrypted image needs the setting \"ContentKey\": {e.Message}");
            return (null, []);
        }
        catch (CryptographicException)
        {
            return (null, []);
        }
    }
}
