using static Zanth.Block.BlockGameDef;
using static Zanth.Common.PrefabRes_Zanth;

namespace Zanth.Block;

// This part plays the effects on the board. A "row" shares an x, so its effect stands upright.
partial class BlockGamePlace
{
    const float Middle = 3.5f,
        ComboHeight = 6,
        ScoreHeight = 4.5f,
        RecycleRetrySeconds = 1,
        CoverRowSeconds = .05f,
        CoverRestSeconds = 1 / 3f,
        shakeDuration = .35f,
        ShakePerCell = 1.25f,
        MaxShake = 50;

    /// <summary>The number of swings in a second of shaking.</summary>
    const int vibrato = 20;

    /// <summary>The largest turn between two swings of a shake, in degrees from straight back.</summary>
    const int randomness = 90;

    readonly List<(string Key, SceneObject Effect)> effects = [],
        previewEffects = new(widthBlockCount + heightBlockCount);

    /// <summary>The cell views of the cover animation, row after row from the bottom.</summary>
    readonly List<BaseBlock> cover = [];

    void PlayRowPreviewMergeEffect(int x, BlockColor colour) =>
        ShowPreviewLine(BLOCK_PREVIEW_MERGE_ROW, WorldPositionOf(x, Middle), colour);

    void PlayColPreviewMergeEffect(int y, BlockColor colour) =>
        ShowPreviewLine(BLOCK_PREVIEW_MERGE_COL, WorldPositionOf(Middle, y), colour);

    void ShowPreviewLine(string key, Vector3 position, BlockColor colour)
    {
        var effect = BlockEffectPool.Instance.GetEffect(key, placedLayer, position);
        BlockUtils.SetEffectColor(effect, colour);
        effect.SetActive(true);
        previewEffects.Add((key, effect));
    }

    void PlayRowMergeEffect(int x, BlockColor colour) => ShowClearedLine(BLOCK_MERGE_ROW, WorldPositionOf(x, Middle), colour);

    void PlayColMergeEffect(int y, BlockColor colour) => ShowClearedLine(BLOCK_MERGE_COL, WorldPositionOf(Middle, y), colour);

    void ShowClearedLine(string key, Vector3 position, BlockColor colour)
    {
        var effect = Spawn(key, effectLayer, position);
        BlockUtils.SetEffectColor(effect, colour);
        BlockUtils.SetMergeParticleColor(effect, colour);
    }

    public void PlayAddComboEffect(int combo) =>
        Spawn(BLOCK_COMBO, effectLayer, WorldPositionOf(Middle, ComboHeight)).Get<BlockComboEffect>()!.PlayComboEffect(combo);

    /// <param name="isNormal">Whether the score only pops up. Otherwise it flies to the target position.</param>
    public void PlayAddScoreEffect(int score, Vector3 targetPosition, bool isNormal)
    {
        var above = UIKit.GetPanel(BLOCK_GAME_TARGET_PANEL)!.Transform;
        var effect = Spawn(BLOCK_SCORE, above, WorldPositionOf(Middle, ScoreHeight)).Get<BlockScoreEffect>()!;
        if (isNormal)
            effect.PlayNormalAddScoreEffect(score);
        else
            effect.PlayAddScoreEffect(score, targetPosition);
    }

    /// <summary>Shows a pooled effect. It goes back to the pool some time after it has hidden itself or its particles have ended.</summary>
    public SceneObject Spawn(string key, Transform parent, Vector3 position)
    {
        var effect = BlockEffectPool.Instance.GetEffect(key, parent, position);
        effect.SetActive(true);
        effects.Add((key, effect));
        return effect;
    }

    /// <summary>Returns the finished effects to the pool, and comes back for the others.</summary>
    public void RecycleEffect()
    {
        foreach (var shown in effects.FindAll(static shown => IsFinished(shown.Key, shown.Effect)))
        {
            effects.Remove(shown);
            BlockEffectPool.Instance.RecycleEffect(shown.Key, shown.Effect);
        }
        if (effects.Count > 0)
            Engine.Tweens.Call(RecycleRetrySeconds, RecycleEffect, this, id: nameof(RecycleEffect));
    }

    static bool IsFinished(string key, SceneObject effect) =>
        key is BLOCK_MERGE_ROW or BLOCK_MERGE_COL
            ? effect.GetAllInChildren<Particles>().TrueForAll(static particles => particles.IsDone)
            : !effect.ActiveSelf;

    static void ForceRecycleBlockEffect(List<(string Key, SceneObject Effect)> shown)
    {
        foreach (var (key, effect) in shown)
            BlockEffectPool.Instance.RecycleEffect(key, effect);
        shown.Clear();
    }

    /// <summary>Flights aim at points of the old screen, so they end at once.</summary>
    protected override void OnScreenResize()
    {
        foreach (var (_, effect) in effects)
            Engine.Tweens.Kill(effect.Transform, complete: true);
    }

    /// <summary>Removes whatever the last level has left moving.</summary>
    public void StopEffects()
    {
        foreach (var (_, effect) in effects)
            Engine.Tweens.KillBelow(effect);
        ForceRecycleBlockEffect(effects);
        RecycleAll(cover);
    }

    /// <summary>Shakes the board, the harder the more cells the last clear has removed.</summary>
    public void PlayShakeAni()
    {
        Engine.Tweens.Kill(Rect);
        int swings = (int)MathF.Round(vibrato * shakeDuration);
        float strength = Math.Min(mergedBlockCount * ShakePerCell, MaxShake);
        float degrees = RandomUtility.GetRandom(360);
        var shake = Engine.Tweens.Sequence(Rect);
        for (int left = swings - 1; left >= 0; left--)
        {
            degrees += 180 + RandomUtility.GetRandom(-randomness, randomness);
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(degrees));
            shake.Append(Rect.AtTo(new Vector2(cos, sin) * (strength * left / (swings - 1)), shakeDuration / swings));
        }
    }

    /// <summary>Covers the board with cells from the bottom up, and uncovers it again from the top.</summary>
    /// <param name="callback">Runs while the board is covered.</param>
    public IEnumerator PlayBlockBoardAni(Dictionary<Vector2Int, BlockInfo> blockInfos, Action? callback = null)
    {
        while (cover.Count > 0)
            yield return null;
        AudioKit.PlaySound(AudioRes.BLOCK_BEGIN);
        for (int y = 0; y < heightBlockCount; y++)
        {
            PlayBlockBoardBlockUpAni(blockInfos, y);
            yield return Wait.Seconds(CoverRowSeconds);
        }
        callback?.Invoke();
        yield return Wait.Seconds(CoverRestSeconds);
        for (int y = heightBlockCount - 1; y >= 0; y--)
        {
            PlayBlockBoardBlockDownAni(y);
            yield return Wait.Seconds(CoverRowSeconds);
        }
        RecycleAll(cover);
    }

    void PlayBlockBoardBlockUpAni(Dictionary<Vector2Int, BlockInfo> blockInfos, int y)
    {
        for (int x = 0; x < widthBlockCount; x++)
        {
            var info = blockInfos[new(x, y)];
            int colour = Math.Max(1, RandomUtility.GetRandom(blockColors.Count + 1));
            cover.Add(PlaceBaseBlock(new(x, y), info.isPlaced ? info : new() { blockColor = colour }));
            cover[^1].BlockDoFadeIn(CoverRowSeconds);
        }
    }

    void PlayBlockBoardBlockDownAni(int y)
    {
        foreach (var view in cover.Slice(y * widthBlockCount, widthBlockCount))
            view.BlockDoFadeOut(CoverRowSeconds);
    }
}
