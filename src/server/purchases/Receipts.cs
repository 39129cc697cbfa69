using System.Buffers.Text;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Pelvane.Server;

/// <summary>What a receipt states: this player has paid for this product, for the order named in the payload.</summary>
internal sealed record Receipt(string Transaction, string Product, string Payload, int Player);

/// <summary>Signs and checks the local store's receipts with HMAC-SHA256. Each database has a random key of its own.</summary>
internal sealed class Receipts
{
    static readonly string[] migrations = ["CREATE TABLE receipt_key (id INTEGER PRIMARY KEY, key BLOB NOT NULL)"];

    readonly byte[] key;

    public Receipts(Database database)
    {
        database.Migrate("receipts", migrations);
        database.Execute($"INSERT OR IGNORE INTO receipt_key (id, key) VALUES (1, {RandomNumberGenerator.GetBytes(32)})");
        key = database.First($"SELECT key FROM receipt_key", static row => row.GetFieldValue<byte[]>(0))!;
    }

    public string Sign(Receipt receipt)
    {
        string body = Base64Url.EncodeToString(JsonSerializer.SerializeToUtf8Bytes(receipt));
        return $"{body}.{SignatureOf(body)}";
    }

    /// <summary>Returns null unless the text is a receipt with this store's signature.</summary>
    public Receipt? Verify(string text) =>
        text.Split('.') is [var body, var signature] && Secret.AreEqual(signature, SignatureOf(body))
            ? JsonSerializer.Deserialize<Receipt>(Base64Url.DecodeFromChars(body))
            : null;

    string SignatureOf(string body) => Base64Url.EncodeToString(HMACSHA256.HashData(key, Encoding.UTF8.GetBytes(body)));
}
