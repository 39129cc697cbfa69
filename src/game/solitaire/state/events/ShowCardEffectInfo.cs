namespace Zanth;

/// <summary>Describes a pooled effect to show at a card's position.</summary>
/// <param name="fx_key">The key of the effect's pool.</param>
/// <param name="assetPath">The template to instantiate when the pool is empty.</param>
/// <param name="endDelay">Seconds until the effect returns to its pool.</param>
public readonly record struct ShowCardEffectInfo(
    string fx_key,
    string assetPath,
    PilesType targetPile,
    int pileIndex,
    float endDelay,
    object? userData
)
{
    /// <summary>The glow of a card that is turned up or put on a foundation.</summary>
    public static ShowCardEffectInfo Glow(PilesType pile, int place, float seconds, CardCollectOrOpenEffectData data) =>
        new(GameSimplePoolCode.GAME_OPEN_OR_COLLECT_EFFECT, PrefabRes_Zanth.FX_CARD_OPEN_OR_COLLECT, pile, place, seconds, data);
}

/// <summary>The parameters of a <see cref="CardCollectOrOpenEffect"/>.</summary>
/// <param name="comboCount">The number of consecutive moves that turned up a card; 0 on a foundation.</param>
/// <param name="orderLayer">The sorting order of the turned card.</param>
public sealed record CardCollectOrOpenEffectData(int comboCount = 0, PilesType fromPile = PilesType.Unknown, int orderLayer = 0);
