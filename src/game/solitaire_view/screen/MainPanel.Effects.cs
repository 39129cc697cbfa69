/*
 * Plays the main panel's timed effects in answer to events: the fade of the whole panel, the
 * praise clip and the victory tip. The fade and the praise first kill the tweens on their target,
 * so a new event replaces the effect that is running. The victory tip chains its stages through
 * completion callbacks and then hands control back through the event's callback.
 */
namespace Zanth;

partial class MainPanel
{
    const int PraiseVariants = 10;
    const float PraiseStartSeconds = .2f,
        PraiseEndSeconds = 1.45f,
        TipFadeSeconds = .5f;
    static readonly Vector2 victoryTipPlace = new(0, 120);

    public CanvasGroup ctn_victoryTip = null!;
    public GlyphJump textJump_Victory = null!;
    public ClipPlayer ctn_mainFeedBackEffect = null!;
    public SpriteAndColorSwitch praisePicture = null!;

    void OnMainPanelFadeEvent(MainPanelFadeEvent e)
    {
        // The completion of an older fade-out could otherwise deactivate the panel just after it
        // was shown again.
        Engine.Tweens.Kill(ctn_all);
        if (e.show)
        {
            ctn_all.Object.SetActive(true);
            if (StripDataQuery.instance.CheckStripWinQuery())
                ShowTools(false); // The last find has won the deal, so they would not answer.
        }
        // The panel stays active until a fade-out has ended, and only then can IsHiddenForSearch
        // become true.
        ctn_all.FadeTo(e.show ? 1 : 0, e.fadeTime).OnComplete(() => ctn_all.Object.SetActive(e.show));
    }

    /// <summary>Hides the panel at once when a deal is resumed in the middle of a search.</summary>
    void CheckStripMagnifierState()
    {
        if (StripDataQuery.instance.GetCurStripMagnifierState() > 0)
            ctn_all.Alpha = 0;
    }

    /// <summary>Plays the praise effect, and restarts it if it is already playing.</summary>
    void OnKlondikeMoveCardsFeedBack(KlondikeMoveCardsFeedBackEvent e)
    {
        // This also drops the pending call that hides the effect. With a second event 1 s after
        // the first, that call would come at 1.45 s and cut off the clip restarted at 1.2 s.
        Engine.Tweens.Kill(ctn_mainFeedBackEffect);
        Engine
            .Tweens.Sequence(ctn_mainFeedBackEffect)
            .InsertCall(
                PraiseStartSeconds,
                () =>
                {
                    if (ctn_autoCollect.Object.ActiveSelf)
                        return; // It would cover the only button.
                    ctn_mainFeedBackEffect.Object.SetActive(true);
                    praisePicture.RefreshView(RandomUtility.GetRandom(PraiseVariants));
                    ctn_mainFeedBackEffect.Play("ani_MainFeedBackEffect");
                    VibrateKit.StrongBoom();
                }
            )
            .InsertCall(PraiseEndSeconds, () => ctn_mainFeedBackEffect.Object.SetActive(false))
            .Unscaled();
    }

    void OnShowVictoryTipEvent(ShowVictoryTipEvent e)
    {
        ctn_victoryTip.Alpha = 0;
        ctn_victoryTip.Object.SetActive(true);
        textJump_Victory.Object.SetActive(true);
        ((RectTransform)ctn_victoryTip.Transform).At = victoryTipPlace;
        ctn_victoryTip
            .FadeTo(1, TipFadeSeconds)
            .OnComplete(() =>
                textJump_Victory.DoJump(() =>
                {
                    ctn_victoryTip
                        .FadeTo(0, TipFadeSeconds / 2)
                        .OnComplete(() =>
                        {
                            ctn_victoryTip.Object.SetActive(false);
                            textJump_Victory.Object.SetActive(false);
                        });
                    // Runs as the fade-out starts, so the tip remains visible for up to .25 s
                    // after the callback.
                    e.Callback?.Invoke();
                })
            );
    }
}
