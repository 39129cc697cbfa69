/*
 * Shows pooled effects at a place in a pile. Both public Show methods go through the generic one,
 * which reuses or creates the effect and places it, and then call Init on it; the Cache methods
 * put it back under its pool key.
 */
namespace Zanth;

partial class KlondikeObjController
{
    const string CollectEffect = "common/Game/prefab/GameCollectEffect.prefab";

    /// <summary>Shows the suit's burst effect on the foundation that a card has reached.</summary>
    public void ShowCollectEffect(CardSuit cardSuit, PilesType targetPile) =>
        Show<GameCollectEffect>(GameSimplePoolCode.GAME_COLLECT_EFFECT, CollectEffect, targetPile, 0).Init(cardSuit, this);

    public void ShowCardEffect<T>(ShowCardEffectInfo info)
        where T : GameEffectBehaviour =>
        Show<T>(info.fx_key, info.assetPath, info.targetPile, info.pileIndex).Init(this, info.fx_key, info.endDelay, info.userData);

    T Show<T>(string poolKey, string template, PilesType pile, int index)
        where T : Component
    {
        // An empty pool, an item of another type and a destroyed effect all lead to a new
        // instance, whose template must carry a T.
        var effect = GameSimplePool.instance.GetItem(poolKey) is T { Destroyed: false } kept
            ? kept
            : ResLoad_Zanth
                .InstanceZanth.GetAssetCache_Zanth_Zanth<SceneObject>(template, AssetBundleRes.CommonAb)!
                .Instantiate()
                .Get<T>()!;
        effect.Transform.SetParent(mKlondikeCollectEffectLayer, keepWorld: false);
        // The position is local to the effect layer, so the parent is set first.
        effect.Transform.LocalPosition = GameCardPosFunc.instance.GetCardPosByPileTypeAndCount(pile, index, 0);
        effect.Object.SetActive(true);
        return effect;
    }

    public void CacheOneCollectEffect(GameCollectEffect effect) => CacheCommonGameEffect(effect, GameSimplePoolCode.GAME_COLLECT_EFFECT);

    /// <summary>
    /// The component itself is stored, not its scene object, because Show looks for a T under this
    /// key.
    /// </summary>
    public void CacheCommonGameEffect(Component fx, string poolKey) => Cache(fx.Object, poolKey, fx);
}
