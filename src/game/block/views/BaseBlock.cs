namespace Zanth.Block;

/// <summary>The view of one cell, on the board or in a piece.</summary>
public sealed class BaseBlock : Component, ICanRecycled
{
    const float PreviewAlpha = .5f,
        PlacedEffectSeconds = .5f,
        ClearSeconds = .2f;

    public Image blockImage = null!,
        collectItemImage = null!;
    public RectTransform layoutRect = null!;
    public CanvasGroup opacity = null!;
    public SceneObject blockEffect = null!,
        shadow = null!,
        collectNode = null!;
    public Sprite blockedSprite = null!;

    BlockColor originalBlockColor;

    /// <summary>Shows a cell. Every property that a view can change is set here, so nothing is left of its last use.</summary>
    public void OnBaseBlockInit(BlockInfo info)
    {
        originalBlockColor = (BlockColor)info.blockColor;
        bool showsGem = info.IsGem && !info.IsPreview;
        layoutRect.Size = info.width > 0 ? new(info.width) : new(blockedSprite.Width, blockedSprite.Height);
        opacity.Alpha = 1;
        HideShadow();
        blockEffect.SetActive(false);
        collectNode.SetActive(showsGem);
        blockImage.Object.SetActive(!showsGem);
        if (showsGem)
            SetCollectItemImage(info.blockTypeChildInfo);
        RecoverOriginalBlock();
    }

    void SetBlockImage(BlockColor colour) => blockImage.Sprite = colour > 0 ? BlockAssets.Cell((int)colour) : blockedSprite;

    void SetCollectItemImage(int gem) => collectItemImage.Sprite = BlockAssets.GemCell(gem);

    /// <summary>Takes the colour of the piece that completes the cell's line.</summary>
    public void OnPreviewMerge(BlockColor colour) => SetBlockImage(colour);

    /// <summary>Shrinks away in the colour of the piece that has completed the cell's line.</summary>
    public Tween OnMerged(BlockColor colour)
    {
        SetBlockImage(colour);
        Engine.Tweens.Kill(Transform);
        return Transform.ScaleTo(0, ClearSeconds).Ease(Ease.InBack);
    }

    public void RecoverOriginalBlock() => SetBlockImage(originalBlockColor);

    public void SetPreview() => opacity.Alpha = PreviewAlpha;

    public void ShowShadow() => shadow.SetActive(true);

    public void HideShadow() => shadow.SetActive(false);

    public void ShowPlacedEffect()
    {
        BlockUtils.Restart(blockEffect);
        Engine.Tweens.Call(PlacedEffectSeconds, () => blockEffect.SetActive(false), this);
    }

    public void BlockDoFadeIn(float seconds) => opacity.FadeTo(1, seconds).From(0);

    public void BlockDoFadeOut(float seconds) => opacity.FadeTo(0, seconds);

    public void OnRecycled()
    {
        Engine.Tweens.Kill(this);
        Engine.Tweens.Kill(Transform);
        Engine.Tweens.Kill(opacity);
    }
}
