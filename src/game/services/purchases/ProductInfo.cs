namespace Zanth.Common;

/// <summary>A product with its price, and with its transaction once it has been bought.</summary>
/// <param name="StrPrice">The price as the store shows it.</param>
public readonly record struct ProductInfo(
    string ProductId,
    float ProductPrice,
    string StrPrice,
    string IsoCurrencyCode,
    string Receipt = "",
    string TransactionId = "",
    string? OriginalTransactionId = null,
    bool IsSubscribe = false
);
