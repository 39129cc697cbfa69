using System.Security.Cryptography;
using System.Text;
using Newtonsoft.Json;

namespace Zanth;

/// <summary>What signs the player in. It is stored so that only this player on this machine can read it.</summary>
public static class Secrets
{
    const string Mark = "sealed:";
    const int Nonce = 12,
        Tag = 16;

    static readonly PerRun<AesGcm> cipher = new(static () => new(PlayerKey.Get("credentials", 32), Tag));

    public static string Seal(string text)
    {
        if (text == "")
            return "";
        byte[] plain = Encoding.UTF8.GetBytes(text),
            box = new byte[Nonce + Tag + plain.Length];
        RandomNumberGenerator.Fill(box.AsSpan(0, Nonce));
        cipher.Value.Encrypt(box.AsSpan(0, Nonce), plain, box.AsSpan(Nonce + Tag), box.AsSpan(Nonce, Tag));
        return Mark + Convert.ToBase64String(box);
    }

    /// <summary>A text that was never sealed comes back as it is. One that another player or machine has sealed is lost: one signs in again.</summary>
    public static string Open(string stored)
    {
        if (!stored.StartsWith(Mark))
            return stored;
        try
        {
            byte[] box = Convert.FromBase64String(stored[Mark.Length..]),
                plain = new byte[box.Length - Nonce - Tag];
            cipher.Value.Decrypt(box.AsSpan(0, Nonce), box.AsSpan(Nonce + Tag), box.AsSpan(Nonce, Tag), plain);
            return Encoding.UTF8.GetString(plain);
        }
        catch (Exception e) when (e is CryptographicException or FormatException or OverflowException or ArgumentException)
        {
            Log.Warning($"A stored credential cannot be read and is forgotten: {e.Message}");
            return "";
        }
    }
}

/// <summary>On a text member of a stored record: see <see cref="Secrets"/>.</summary>
public sealed class SecretConverter : JsonConverter<string>
{
    public override void WriteJson(JsonWriter writer, string? value, JsonSerializer serializer) =>
        writer.WriteValue(Secrets.Seal(value ?? ""));

    public override string ReadJson(JsonReader reader, Type objectType, string? existing, bool has, JsonSerializer serializer) =>
        Secrets.Open(reader.Value as string ?? "");
}
