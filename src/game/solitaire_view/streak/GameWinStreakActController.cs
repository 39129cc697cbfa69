namespace Zanth;

/// <summary>Moves one suit's ace and two to the foundations for each full tank, before the player's first move.</summary>
public sealed partial class GameWinStreakActController : Component, ICanGetModel, ICanSendEvent
{
    /// <summary>The suits in the order of the tanks, which is also that of the foundations.</summary>
    static readonly CardSuit[] suits = [CardSuit.Spade, CardSuit.Heart, CardSuit.Club, CardSuit.Diamond];
    static readonly PilesType[] searchOrder = [.. Piles.Tables, PilesType.Waste, PilesType.Stock];

    /// <summary>An ace and a two.</summary>
    const int CardsOfTank = 2;

    /// <summary>The panel has faded out by then.</summary>
    const int AfterPanelMilliseconds = 300;

    KlondikeLogicalController mKlondikeLogicalController = null!;

    GameModel Game => this.GetModel<GameModel>();
    static ActivityQuery Query => ActivityQuery.Instance;

    protected override void OnCreate() =>
        this.Hear<StreakPanelCloseEvent>(_ =>
        {
            if (!Game.isSimulateLevel)
                CheckStreakAction(AfterPanelMilliseconds); // The player may have switched the tanks on before his first move.
        });

    public void SetLogicalController(KlondikeLogicalController logicalController) => mKlondikeLogicalController = logicalController;

    /// <summary>Applies the buff to an untouched deal. The buff is recorded as an operation itself, so a deal gets it only once.</summary>
    /// <param name="delay">Milliseconds until the cards have been dealt.</param>
    public void CheckStreakAction(int delay)
    {
        if (Game.GetOperationRecordCount() > 0)
            return;
        StopRoutines(); // The player may have switched the tanks off meanwhile.
        mKlondikeLogicalController.LetGo(this);
        if (Query.GetNowStreakLevel() < 1 || !Query.CheckStreakWinIsRunningQuery() || !Query.IsUseStreakBuff())
            return;
        StartRoutine(ApplyAfter(delay / 1000f));
    }

    IEnumerator ApplyAfter(float seconds)
    {
        mKlondikeLogicalController.Hold(this);
        // Behind an advert or a panel, nobody would see the gift. A level's card comes again after an advert, and first.
        var dealt = Wait.Seconds(seconds);
        while (
            !dealt.IsOver
            || GameAdController.Instance.IsInterrupting
            || KlondikeDelayController.IsCovered
            || KlondikeLogicalController.IsLevelIntroduced
        )
        {
            if (GameAdController.Instance.IsCovering && PushMapDataQuery.instance.CheckHasTaskLevel())
            {
                yield return Wait.For(static () => !GameAdController.Instance.IsCovering);
                dealt = Wait.Seconds(seconds);
            }
            yield return null;
        }
        mKlondikeLogicalController.LetGo(this);
        CheckWinStreakBuffCommand(-1);
    }

    /// <summary>Repeats the buff of a recorded game.</summary>
    public void CheckSimulateStreakAction(int checkNum) => CheckWinStreakBuffCommand(checkNum);

    /// <param name="CheckNum">The number of suits. A negative one means the player's buff level.</param>
    public void CheckWinStreakBuffCommand(int CheckNum)
    {
        int level = Math.Min(CheckNum < 0 ? Query.GetNowStreakLevel() : CheckNum, suits.Length);
        var cards = Game.mGameCardsData.cardsData;
        var moves = new List<WinningStreakActionData>();
        for (int tank = 0; tank < level; tank++)
        for (int value = 0; value < CardsOfTank; value++)
            if (CheckWinningStreakLogic(cards, tank, value) is { } move)
                moves.Add(move with { HaveToken = MoveCard(cards, move) });
        if (moves.Count == 0)
            return;
        SaveGameCardsData();
        Game.ReCordKlondikeOperation(PilesType.Unknown, PilesType.Unknown, level, MoveType.WinStreak);
        this.SendEvent(new CheckWinningStreakEvent(moves, moves.CountBy(static move => move.From).ToDictionary()));
    }

    /// <summary>Returns the ids of the cards that a number of tanks lays out, in the order in which they go to the foundations.</summary>
    public static string CardsOf(int tanks) =>
        string.Concat(
            suits
                .Take(tanks)
                .SelectMany(static suit =>
                    Enumerable.Range(0, CardsOfTank).Select(value => GameCardFunc.instance.GetCardIdBySuitAndValue((int)suit, value))
                )
        );

    /// <summary>Finds a card of a tank's suit outside the foundations.</summary>
    /// <param name="value">0 is the ace and 1 is the two.</param>
    static WinningStreakActionData? CheckWinningStreakLogic(Dictionary<PilesType, PileCardData> cardsData, int tank, int value)
    {
        int wanted = (int)suits[tank] * GameCardFunc.CardsOfSuit + value;
        foreach (var from in searchOrder)
        foreach (bool isUp in (ReadOnlySpan<bool>)[false, true])
        {
            int index = (isUp ? cardsData[from].upCards : cardsData[from].downCards).FindIndex(card => card.cardIndexId == wanted);
            if (index >= 0)
                return new(from, Piles.Foundations[tank], isUp, index);
        }
        return null;
    }

    /// <returns>Whether the card has brought a gem.</returns>
    bool MoveCard(Dictionary<PilesType, PileCardData> cardsData, WinningStreakActionData move)
    {
        var from = cardsData[move.From];
        var source = move.IsUp ? from.upCards : from.downCards;
        var card = source[move.Index];
        source.RemoveAt(move.Index);
        card.faceUp = true;
        cardsData[move.To].upCards.Add(card);
        if (move is { From: PilesType.Waste, IsUp: true })
            from.RefillWasteFan();
        return mKlondikeLogicalController.klondikeCardController.CollectToken(move.To, card);
    }

    public void SaveGameCardsData() => Game.SaveGameData();

    public void ClearStreakWinTimeCommand()
    {
        this.GetModel<ActivityModel>().ClearStreakData();
        this.SendEvent(new RefreshStreakEntryIconEvent());
    }
}
