using HostGameFramework.Runtime;

namespace Zanth;

partial class KlondikeCardController
{
    public const float FlipTime = .29f;

    /// <summary>Turns a card of the table over. The flip after which everything can be collected is celebrated, once in a deal.</summary>
    /// <param name="done">After the celebration, if there is one.</param>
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
