namespace Zanth;

/// <summary>Asks for one pooled effect at a card's place.</summary>
/// <param name="fx_key">The pool that it comes from.</param>
/// <param name="assetPath">Its template, for an empty pool.</param>
/// <param name="endDelay">Seconds until it goes back.</param>
public readonly record struct ShowCardEffectInfo(
    string fx_key,
    string assetPath,
    PilesType targetPile,
    int pileIndex,
    float endDelay,
    object? userData
);

/// <summary>What the glow of a turned or collected card shows.</summary>
/// <param name="comboCount">Moves in a row that turned a card; 0 on a foundation.</param>
/// <param name="orderLayer">Where the turned card lies.</param>
public sealed record CardCollectOrOpenEffectData(int comboCount = 0, PilesType fromPile = PilesType.Unknown, int orderLayer = 0);
