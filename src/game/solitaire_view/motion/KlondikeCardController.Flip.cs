namespace Zanth;

partial class KlondikeCardController
{
    public const float FlipTime = .29f;

    /// <summary>The time in which the celebrated card grows, pauses and shrinks.</summary>
    public const float CelebrationSeconds = GrowSeconds + CelebrationPauseSeconds + GrowSeconds / 3;
    const float GrowSeconds = FlipTime * 2,
        CelebrationPauseSeconds = .1f;

    /// <summary>Whether the next card that turns up is the one that makes auto-collect possible.</summary>
    public bool CelebratesNextFlip => !Game.isShowVictoryEffect.Value && GameCardRuleFunc.instance.CanAutoCollection(Cards, Game.isDraw3);

    /// <summary>Flips a card. The flip that makes auto-collect possible plays a celebration, once per deal.</summary>
    /// <param name="done">Called after the flip, or after the celebration if there is one.</param>
    public void SwitchCard(GameCard card, bool faceUp, float delay = 0, Action? done = null)
    {
        bool isFinal = faceUp && CelebratesNextFlip;
        card.Turn(faceUp, FlipTime, delay, isFinal ? null : done);
        if (!isFinal)
            return;
        this.SendEvent(new KlondikeCutQuickPlayEvent());
        GameDataController.instance.SetIsShowedFinalCardSwitchAni(true);
        GameDataController.instance.CheckActiveAutoCollection();
        if (delay > 0)
            mKlondikeLogicalController.After(delay, Celebrate);
        else
            Celebrate();

        void Celebrate()
        {
            // The player may have started auto-collect during the delay.
            if (delay > 0 && mKlondikeLogicalController.haveStartAutoCollecting.Value)
                done?.Invoke();
            else
                PlayCardVictoryAni(card, GrowSeconds, done);
        }
    }
}
