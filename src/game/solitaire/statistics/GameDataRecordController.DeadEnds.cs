/*
 * Records dead ends and reports them together with a text picture of the table. AddDeadCount
 * raises a counter, saves it, then has DescribeTable fill the event and sends it. DescribeTable
 * takes the event type as a parameter, so other reports can share the same description.
 */
namespace Zanth;

partial class GameDataRecordController
{
    static readonly Dictionary<CardSuit, string> cardSuitToSuitStrMap = new()
    {
        [CardSuit.Club] = "♣",
        [CardSuit.Diamond] = "♦",
        [CardSuit.Heart] = "♥",
        [CardSuit.Spade] = "♠",
    };
    /// <summary>
    /// Holds only the ranks that are written as a letter. TextOf writes the others as numbers.
    /// </summary>
    static readonly Dictionary<CardValue, string> cardValueToSuitStrMap = new()
    {
        [CardValue.Ace] = "A",
        [CardValue.Jack] = "J",
        [CardValue.Queen] = "Q",
        [CardValue.King] = "K",
    };

    /// <param name="hintDead">True when the hint search found the dead end, false when the automatic check did.</param>
    public void AddDeadCount(bool hintDead)
    {
        if (hintDead)
            Counts.hintDeadCount++;
        else
            Counts.deadCount++;
        if (Counts.deadCount == 1 || Counts.hintDeadCount == 1 && Counts.deadCount == 0)
            Counts.firstDeadStockCardCount = HiddenTableCards;
        SaveGameSingleLevelStatisticData();

        var report = DescribeTable<NoSolutionTAEvent>();
        report.deadType = hintDead ? 2 : 1;
        report.Track();
    }

    /// <summary>
    /// Fills the shared fields only. The caller sets the fields of its own event type and calls
    /// Track.
    /// </summary>
    internal T DescribeTable<T>()
        where T : NoSolutionTwoTAEvent, new()
    {
        var levels = this.GetModel<LevelModel>();
        var deal = Game.mGameCardsData.curLevelStr ?? "";
        return new()
        {
            levelenddifficulty = levels.DifficultyText,
            playTime = levels.GetLevelPlayedCount(deal, -1, -1),
            levelType = (int)Game.ReportedType,
            progressSteps = HiddenTableCards,
            onlyPassId = deal,
            deadcardstatus = GetCurGameCardsData(),
        };
    }

    /// <summary>
    /// Counts the face-down cards of the seven columns, without the stock. A standard Klondike deal
    /// starts at 0 + 1 + ... + 6 = 21, and the number falls as cards are turned up.
    /// </summary>
    int HiddenTableCards => Piles.Tables.Sum(pile => Game.mGameCardsData.cardsData[pile].GetDownCount());

    /// <summary>The whole table as text, one pile a line: "Table3:[0♣3,1♠K]".</summary>
    public List<string> GetCurGameCardsData() =>
        [.. Piles.All.Select(pile => $"{pile}:[{string.Join(',', TextsOf(Game.mGameCardsData.cardsData[pile]))}]")];

    /// <summary>
    /// Face-down cards come first because the face-up ones lie on them, so the text runs from the
    /// bottom of the pile to its top.
    /// </summary>
    static IEnumerable<string> TextsOf(PileCardData pile) =>
        pile.downCards.Select(static card => "0" + TextOf(card)).Concat(pile.upCards.Select(static card => "1" + TextOf(card)));

    /// <summary>
    /// Ranks are stored one below their printed number, so a numValue of 2 is written as "3". A
    /// suit that is not in the map throws.
    /// </summary>
    internal static string TextOf(CardData card) =>
        cardSuitToSuitStrMap[(CardSuit)card.suitValue]
        + cardValueToSuitStrMap.GetValueOrDefault((CardValue)card.numValue, (card.numValue + 1).ToString());
}
