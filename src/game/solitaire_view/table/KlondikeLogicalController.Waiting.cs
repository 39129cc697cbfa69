namespace Zanth;

// The player is often faster than the cards. What he asks for while the table is busy waits for a moment, in order, and is not lost.

partial class KlondikeLogicalController
{
    /// <summary>
    /// After this time the player has given up on a request, which would come as a surprise. It is longer than a card flies and hops, so that no press on
    /// the table meanwhile is lost.
    /// </summary>
    const double PatienceSeconds = 1.6;

    readonly Queue<(Func<bool> isBusy, Action act, double since)> waiting = [];

    /// <summary>When the last of them was done. Whoever has asked for several things sees then that they go on.</summary>
    double lastServed;

    internal bool HasWaitingRequests => waiting.Count > 0;

    /// <summary>Whether the player has pressed something or wants to drag a card, and the table is too busy for it.</summary>
    internal bool IsPlayerWaiting => HasWaitingRequests || klondikeCardController.HasWaitingDrag;

    /// <summary>Does what the player asks for, as soon as the table is no longer too busy for it.</summary>
    internal void Ask(Func<bool> isBusy, Action act)
    {
        waiting.Enqueue((isBusy, act, Engine.Clock.Real));
        ServeWaiting();
    }

    /// <summary>Does the same for a card, unless it has been played meanwhile.</summary>
    internal void AskFor(GameCard card, Func<bool> isBusy, Action act)
    {
        var pile = card.CurBelongPileType;
        Ask(
            isBusy,
            () =>
            {
                if (card.IsOnTable && card.CurBelongPileType == pile)
                    act();
            }
        );
    }

    internal void ServeWaiting()
    {
        if (klondikeRevealController.HoldsTable)
            lastServed = Engine.Clock.Real; // Nobody gives up on a card because a picture has come first.
        while (waiting.TryPeek(out var next))
        {
            bool isLate = Math.Max(next.since, lastServed) + PatienceSeconds < Engine.Clock.Real;
            if (!isLate && next.isBusy())
                return;
            waiting.Dequeue();
            if (isLate)
                continue;
            lastServed = Engine.Clock.Real;
            next.act();
        }
    }
}
