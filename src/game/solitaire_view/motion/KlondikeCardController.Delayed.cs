namespace Zanth;

// This part schedules delayed card moves. A card takes no input while it waits for its move.

partial class KlondikeCardController
{
    readonly Dictionary<ViewMoveCardData, Tween> pending = [];

    /// <param name="delay">Milliseconds until the move starts.</param>
    public void DelayMoveCardToTargetPos(int delay, ViewMoveCardData move)
    {
        if (delay <= 0)
        {
            MoveCardByData(move);
            return;
        }
        move.gameCard.SetColliderEnable(false);
        pending[move] = Engine.Tweens.Call(delay / 1000f, () => MoveCardByData(move), mKlondikeLogicalController.GetGameRoot());
    }

    /// <summary>Starts a move whose time has come.</summary>
    void MoveCardByData(ViewMoveCardData move)
    {
        pending.Remove(move);
        MoveCardToTargetPos(move);
    }

    /// <summary>Cancels all moves that have not started yet.</summary>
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
