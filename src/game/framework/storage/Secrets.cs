using System.Security.Cryptography;
using System.Text;
using Newtonsoft.Json;

namespace Zanth;

/// <summary>Encrypts stored credentials with AES-GCM, under a key that belongs to this player on this machine.</summary>
public static class Secrets
{
    const string Prefix = "sealed:";
    const int NonceBytes = 12,
        TagBytes = 16;

    static readonly PerRun<AesGcm> cipher = new(static () => new(PlayerKey.Get("credentials", 32), TagBytes));

    /// <summary>Whether a stored text is or contains an encrypted credential.</summary>
    public static bool IsIn(string stored) => stored.Contains(Prefix, StringComparison.Ordinal);

    public static string Seal(string text)
    {
        if (text == "")
            return "";
        byte[] plain = Encoding.UTF8.GetBytes(text),
            box = new byte[NonceBytes + TagBytes + plain.Length];
        RandomNumberGenerator.Fill(box.AsSpan(0, NonceBytes));
        cipher.Value.Encrypt(box.AsSpan(0, NonceBytes), plain, box.AsSpan(NonceBytes + TagBytes), box.AsSpan(NonceBytes, TagBytes));
        return Prefix + Convert.ToBase64String(box);
    }

    /// <summary>
    /// Decrypts a stored credential. Unencrypted text is returned as it is. Text that was encrypted with another key gives "", and the
    /// player has to sign in again.
    /// </summary>
    public static string Open(string stored)
    {
        if (!stored.StartsWith(Prefix))
            return stored;
        try
        {
            byte[] box = Convert.FromBase64String(stored[Prefix.Length..]),
                plain = new byte[box.Length - NonceBytes - TagBytes];
            cipher.Value.Decrypt(box.AsSpan(0, NonceBytes), box.AsSpan(NonceBytes + TagBytes), box.AsSpan(NonceBytes, TagBytes), plain);
            return Encoding.UTF8.GetString(plain);
        }
        catch (Exception e) when (e is CryptographicException or FormatException or OverflowException or ArgumentException)
        {
            Log.Warning($"A stored credential cannot be read and is forgotten: {e.Message}");
            return "";
        }
    }
}

/// <summary>Put this converter on a string member of a stored record to encrypt it with <see cref="Secrets"/>.</summary>
public sealed class SecretConverter : JsonConverter<string>
{
    public override void WriteJson(JsonWriter writer, string? value, JsonSerializer serializer) =>
        writer.WriteValue(Secrets.Seal(value ?? ""));

    public override string ReadJson(JsonReader reader, Type objectType, string? existing, bool has, JsonSerializer serializer) =>
        Secrets.Open(reader.Value as string ?? "");
}
