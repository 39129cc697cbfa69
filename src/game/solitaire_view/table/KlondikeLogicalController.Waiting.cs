namespace Zanth;

// While the game itself lays cards, it holds the table. What the player asks for meanwhile waits in one queue, and is done in order afterwards.

partial class KlondikeLogicalController
{
    /// <summary>
    /// After this time the player has given up on a request, which would come as a surprise. It is longer than a card flies and hops, so that no press on
    /// the table meanwhile is lost.
    /// </summary>
    const double PatienceSeconds = 1.6;

    // ---- who holds the table ----

    readonly HashSet<object> holders = [];

    /// <summary>Whether neither the player nor the game moves another card until the holder is done.</summary>
    internal bool IsHeld => holders.Count > 0;

    internal bool IsHeldBy(object by) => holders.Contains(by);

    /// <summary>Keeps the table as it is until the same holder lets go, or the cards are cleared.</summary>
    internal void Hold(object by)
    {
        holders.Add(by);
        klondikePileController.CutAutoCollection();
    }

    internal void LetGo(object by)
    {
        if (holders.Remove(by) && !IsHeld)
            klondikePileController.CheckResumeAutoCollection();
    }

    // ---- what the player asks for ----

    /// <summary>A level whose moves or time have run out takes no wand before the player goes on with it.</summary>
    public bool TakesWand => ShowsGame && !IsHeld && !haveStartAutoCollecting.Value && !PushMapDataQuery.instance.IsLevelOver();

    /// <summary>Whether the table does what the player asks for. A press that has waited no longer counts when the level is over.</summary>
    internal bool CanPlay => TakesWand && IsOperationCoolDown && !klondikeDelayController.IsQuickPlayNear && !Game.mGameCardsData.isVictory;

    readonly Queue<(Action act, Func<bool>? isBusy, double since)> waiting = [];

    /// <summary>When the last of them was done. Whoever has asked for several things sees then that they go on.</summary>
    double lastServed;

    internal bool HasWaitingRequests => waiting.Count > 0;

    /// <summary>Does what the player asks for, as soon as he can play and all that he has asked for before is done.</summary>
    /// <param name="isBusy">What else it has to wait for.</param>
    internal void Ask(Action act, Func<bool>? isBusy = null)
    {
        waiting.Enqueue((act, isBusy, Engine.Clock.Real));
        ServeWaiting();
    }

    /// <summary>Does the same for a card, unless it has been played meanwhile.</summary>
    internal void AskFor(GameCard card, Action act, Func<bool>? isBusy = null)
    {
        var pile = card.CurBelongPileType;
        Ask(
            () =>
            {
                if (card.IsOnTable && card.CurBelongPileType == pile)
                    act();
            },
            isBusy
        );
    }

    internal void ServeWaiting()
    {
        if (IsHeld)
            lastServed = Engine.Clock.Real; // Nobody gives up on a card because the game lays others first.
        while (waiting.TryPeek(out var next))
        {
            bool isLate = Math.Max(next.since, lastServed) + PatienceSeconds < Engine.Clock.Real;
            if (!isLate && (!CanPlay || next.isBusy?.Invoke() == true))
                return;
            waiting.Dequeue();
            if (isLate)
                continue;
            lastServed = Engine.Clock.Real;
            next.act();
        }
    }
}
