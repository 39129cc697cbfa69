using System.Security.Cryptography;
using GameFramework.Runtime.Kits.FileKit;
using Zanth.Common;

namespace Zanth.ResLoad;

/// <summary>The files in which downloaded pictures and bundles are kept, each under the digest of its address.</summary>
static class ImageFiles
{
    /// <summary>In names of files and in addresses: the picture is encrypted.</summary>
    public const string Encrypted = "_encry";

    public static string Folder => Path.Combine(Engine.Folders.Persistent, "Local", "Images");

    public static string PathOf(string url, string ending) =>
        Path.Combine(Folder, HostUtil_Zanth.MD5Encrypt_Zanth(ContentHost.WithoutServer(url)) + ending);

    /// <summary>"" when the picture is not here.</summary>
    public static string Find(string url) => new[] { PathOf(url, ".png"), PathOf(url, Encrypted + ".png") }.FirstOrDefault(File.Exists, "");

    /// <summary>Null for what is no picture. Any thread may ask.</summary>
    public static Texture? Read(string file) => Decode(File.ReadAllBytes(file), file.Contains(Encrypted)).Texture;

    /// <summary>The picture, and its file without encryption.</summary>
    public static (Texture? Texture, byte[] Plain) Decode(byte[] bytes, bool encrypted)
    {
        try
        {
            byte[] plain = encrypted ? EncryUtils.AESDecrypt(bytes) : bytes;
            return (Texture.Decode(plain), plain);
        }
        catch (CryptographicException)
        {
            return (null, []);
        }
    }
}
