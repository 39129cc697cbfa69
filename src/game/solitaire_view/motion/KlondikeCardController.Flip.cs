using HostGameFramework.Runtime;

namespace Zanth;

partial class KlondikeCardController
{
    public const float FlipTime = .29f;

    /// <summary>Flips a card. The flip that makes auto-collect possible plays a celebration, once per deal.</summary>
    /// <param name="done">Called after the flip, or after the celebration if there is one.</param>
    public void SwitchCard(GameCard card, bool faceUp, float delay = 0, Action? done = null)
    {
        bool isFinal = faceUp && !Game.isShowVictoryEffect.Value && GameCardRuleFunc.instance.CanAutoCollection(Cards, Game.isDraw3);
        card.Turn(faceUp, FlipTime, delay, isFinal ? null : done);
        if (!isFinal)
            return;
        this.SendEvent(new KlondikeCutQuickPlayEvent());
        GameDataController.instance.SetIsShowedFinalCardSwitchAni(true);
        GameDataController.instance.CheckActiveAutoCollection();
        PlayCardVictoryAni(card, FlipTime * 2, done);
    }
}
