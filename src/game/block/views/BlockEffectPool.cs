using static Zanth.Common.PrefabRes_Zanth;

namespace Zanth.Block;

/// <summary>The pool of effects, by the path of their template.</summary>
public sealed class BlockEffectPool : MonoSingleton<BlockEffectPool>
{
    /// <summary>The longest piece can complete five lines that lie side by side.</summary>
    const int ReadyCount = 5;

    static readonly string[] keys =
    [
        BLOCK_SCORE,
        BLOCK_COMBO,
        BLOCK_MERGE_COL,
        BLOCK_MERGE_ROW,
        BLOCK_PREVIEW_MERGE_COL,
        BLOCK_PREVIEW_MERGE_ROW,
        BLOCK_COLLECT_ITEM,
    ];

    Dictionary<string, ViewPool> pools = [];

    public void OnBlockEffectPoolInit() =>
        pools = keys.ToDictionary(static key => key, key => new ViewPool(BlockAssets.Template(key), Transform, ReadyCount));

    /// <summary>Returns a hidden effect at a world position.</summary>
    public SceneObject GetEffect(string key, Transform parent, Vector3 position)
    {
        var effect = pools[key].Take(parent);
        effect.Transform.Position = position;
        return effect;
    }

    public void RecycleEffect(string key, SceneObject effect) => pools[key].Return(effect);

    public void ReleaseAllEffect()
    {
        foreach (var pool in pools.Values)
            pool.Release();
        pools.Clear();
    }
}
