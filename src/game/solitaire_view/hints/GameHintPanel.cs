namespace Zanth;

/// <summary>Shows the hint to draw: the stock glows, and a line of text asks for a draw.</summary>
public sealed class GameHintPanel : UIPanel
{
    public Image text_blk_bg = null!;
    public LocalizationText_Zanth text_hint = null!;

    /// <summary>The template of the glow on the stock.</summary>
    public SceneObject game_draw_hint = null!;

    const float FaintAlpha = .1f;

    SceneObject? marker;

    protected override void OnInit(IUIData? uiData)
    {
        text_blk_bg.Object.SetActive(false);
        Hear<KlondikeChangeHintStepEvent>(OnHintStep);
    }

    void OnHintStep(KlondikeChangeHintStepEvent e)
    {
        if (!e.IsDrawHint)
            return;
        text_blk_bg.Object.SetActive(true);
        marker ??= game_draw_hint.Instantiate(GameInstance.Instance.GameRoot.Transform);
        marker.SetActive(true);
        marker.Transform.LocalPosition = GameCardPosFunc.instance.GetCardPosByPileTypeAndCount(PilesType.Stock, 0, 0);
        var light = marker.Get<SpriteRenderer>()!;
        light.Alpha = FaintAlpha;
        light.FadeTo(1, e.FirstDuration / 1000f).OnComplete(() => light.FadeTo(FaintAlpha, e.SecondDuration / 1000f));
    }

    protected override void OnClose()
    {
        base.OnClose();
        marker?.Destroy();
    }
}
