namespace Zanth;

partial class KlondikePileController
{
    const float LiftDelaySeconds = 1,
        LiftSeconds = .5f,
        LiftHeight = 1.5f,
        FlipSeconds = .5f;

    /// <summary>Animates the magic wand's move: the card rises out of its pile, flips if it is face down, and lands.</summary>
    public void OnUseMagicWand(UseMagicWandData wand)
    {
        var from = GetPileData(wand.fromPileType);
        var target = GetPileData(wand.targetPileType);
        var source = wand.isUpCard ? from.upCards : from.downCards;
        if (wand.cardInFromPileIndex >= source.Count)
            return;
        var card = source[wand.cardInFromPileIndex];
        source.RemoveAt(wand.cardInFromPileIndex);
        // The place is taken after the removal, because the card may land on its own column.
        var place = NextPlace(wand.targetPileType);
        target.upCards.Add(card);

        var lifted = card.Transform.LocalPosition + LiftOutOf(wand.fromPileType);
        float landing = LiftDelaySeconds + LiftSeconds;
        if (!wand.isUpCard)
        {
            bool isCelebrated = Motion.CelebratesNextFlip;
            Motion.SwitchCard(card, faceUp: true, delay: landing);
            landing += isCelebrated ? KlondikeCardController.CelebrationSeconds : FlipSeconds;
        }
        Motion.MoveCardToTargetPos(
            new(card, wand.targetPileType, place)
            {
                moveDelay = landing,
                needHighLayer = MoveLayer.High,
                moveEndAction = () =>
                {
                    // The card that completes the task may also be the one that this move uncovered.
                    var task = mKlondikeLogicalController.klondikeTaskController;
                    if (!task.CheckTaskSuccessAndRelatedCardJump(card, wand.targetPileType))
                        task.MoveCardTaskCheck();
                },
            }
        );
        Motion.Lift(card, lifted, LiftDelaySeconds, LiftSeconds);
        RefreshTargetPileCardPosAndLayer(wand.fromPileType, landing + .2f, MoveLayer.Low);
        DelayRefreshStockCountText(100);
        UIKit.OpenPanel(UICfg.GameMagicWandEffectPanel, uiData: new GameMagicWandEffectPanelData(card.Transform.Position));
        Engine.Tweens.Call(landing, static () => UIKit.ClosePanel(UICfg.GameMagicWandEffectPanel), Root.Object);
    }

    /// <summary>A card of the stock or the waste comes towards the middle of the table.</summary>
    static Vector3 LiftOutOf(PilesType pile) =>
        pile.IsTable() ? new(0, LiftHeight, 0)
        : pile.IsFoundation() ? Vector3.Zero
        : new(GameCardPosFunc.instance.isRightHand ? -LiftHeight : LiftHeight, 0, 0);
}
