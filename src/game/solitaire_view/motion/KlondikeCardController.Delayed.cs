namespace Zanth;

// Motions that wait for their moment. The card cannot be touched meanwhile, though it does not move yet.

partial class KlondikeCardController
{
    readonly Dictionary<ViewMoveCardData, Tween> pending = [];

    /// <param name="delay">Milliseconds.</param>
    public void DelayMoveCardToTargetPos(int delay, ViewMoveCardData move)
    {
        if (delay <= 0)
        {
            MoveCardToTargetPos(move);
            return;
        }
        move.gameCard.SetColliderEnable(false);
        pending[move] = Engine.Tweens.Call(
            delay / 1000f,
            () =>
            {
                pending.Remove(move);
                MoveCardToTargetPos(move);
            },
            mKlondikeLogicalController.GetGameRoot()
        );
    }

    /// <summary>They never begin.</summary>
    public void RemoveAllDelayMove()
    {
        foreach (var (move, start) in pending)
        {
            start.Kill();
            move.gameCard.SetColliderEnable(true);
        }
        pending.Clear();
    }
}
