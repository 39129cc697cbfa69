using HostGameFramework.Runtime;

namespace Zanth;

partial class KlondikeCardController
{
    public const float FlipTime = .29f;

    /// <summary>Turns a card of the table over. The flip after which everything can be collected is celebrated, once in a deal.</summary>
    /// <param name="halfWay">The other side shows.</param>
    /// <param name="done">After the celebration, if there is one.</param>
    public void SwitchCard(GameCard card, bool faceUp, float delay = 0, Action? halfWay = null, Action? done = null)
    {
        bool isFinal = faceUp && !Game.isShowVictoryEffect.Value && GameCardRuleFunc.instance.CanAutoCollection(Cards, Game.isDraw3);
        card.Turn(faceUp, FlipTime, delay, halfWay, isFinal ? null : done);
        if (!isFinal) return;
        this.SendEvent(new KlondikeCutQuickPlayEvent());
        GameDataController.instance.SetIsShowedFinalCardSwitchAni(true);
        GameDataController.instance.CheckActiveAutoCollection();
        PlayCardVictoryAni(card, FlipTime * 2, done);
    }
}
