namespace Zanth;

// This part schedules delayed card moves. A card takes no input while it waits for its move.

partial class KlondikeCardController
{
    readonly Dictionary<GameCard, Tween> pending = [];

    /// <param name="delay">Milliseconds until the move starts.</param>
    /// <param name="move">Returns the move when its time has come, since the window may change the places until then.</param>
    public void DelayMoveCardToTargetPos(int delay, GameCard card, Func<ViewMoveCardData> move)
    {
        card.SetColliderEnable(false);
        pending[card] = Engine.Tweens.Call(delay / 1000f, Start, mKlondikeLogicalController.GetGameRoot());

        void Start()
        {
            pending.Remove(card);
            MoveCardToTargetPos(move());
        }
    }

    /// <summary>Cancels all moves that have not started yet.</summary>
    public void RemoveAllDelayMove()
    {
        foreach (var (card, start) in pending)
        {
            start.Kill();
            card.SetColliderEnable(true);
        }
        pending.Clear();
    }
}
