namespace Zanth;

partial class GameCardRuleFunc
{
    /// <summary>Searches a position for the moves that make progress.</summary>
    sealed class ProgressFinder(GameCardRuleFunc rules, Dictionary<PilesType, PileCardData> datas)
    {
        readonly List<HintData> moves = [],
            toFoundations = [];

        /// <summary>
        /// Whether a move has been found that takes a card from a foundation. One such hint is enough, and from then on
        /// <see cref="FindTable"/> ends at the first column that does not take the run.
        /// </summary>
        bool hasBridge;

        /// <returns>The moves, the most useful first.</returns>
        public List<HintData> Run()
        {
            FindRunsOverHiddenCards();
            PlaysToFoundation(PilesType.Waste);
            FindColumnsToEmpty();
            moves.AddRange(toFoundations);
            FindPlaceForWaste();
            foreach (var foundation in Piles.Foundations)
                if (datas[foundation].GetUpLastCardIndexId() is not PileCardData.NoCard and var top && !rules.IsKing(top))
                    Uncover(top + 1);
            return moves;
        }

        void FindRunsOverHiddenCards()
        {
            foreach (var from in Piles.Tables)
                if (!PlaysToFoundation(from) && datas[from] is { downCards.Count: > 0, upCards.Count: > 0 } pile)
                    FindTable(from, pile.GetUpFirstCardIndexId(), pile.GetUpCount());
        }

        void FindColumnsToEmpty()
        {
            foreach (var from in Piles.Tables)
                if (
                    datas[from] is { downCards.Count: 0, upCards.Count: > 0 } pile
                    && !rules.IsKing(pile.GetUpFirstCardIndexId())
                    && rules.FoundationFor(datas, pile.GetUpLastCardIndexId()) == PilesType.Unknown
                )
                    MoveOnto(from, pile.GetUpFirstCardIndexId(), pile.GetUpCount());
        }

        void FindPlaceForWaste()
        {
            int card = datas[PilesType.Waste].GetUpLastCardIndexId();
            if (card != PileCardData.NoCard && rules.FoundationFor(datas, card) == PilesType.Unknown)
                FindTable(PilesType.Waste, card, 1);
        }

        bool PlaysToFoundation(PilesType from)
        {
            int card = datas[from].GetUpLastCardIndexId();
            if (card == PileCardData.NoCard || rules.FoundationFor(datas, card) is not (not PilesType.Unknown and var to))
                return false;
            toFoundations.Add(new(HintType.Move, from, to));
            return true;
        }

        /// <summary>Finds a column for a run, or a foundation card that can move to a column so that the run can follow it.</summary>
        void FindTable(PilesType from, int card, int count)
        {
            foreach (var table in Piles.Tables)
            {
                if (table == from)
                    continue;
                if (rules.TableTakes(datas[table], card))
                {
                    moves.Add(new(HintType.Move, from, table, count));
                    return;
                }
                if (hasBridge)
                    return;
                FindBridge(table, card);
            }
        }

        /// <summary>Finds a foundation card that can move to the column and there takes the card.</summary>
        void FindBridge(PilesType table, int card)
        {
            foreach (var foundation in Piles.Foundations)
            {
                int bridge = datas[foundation].GetUpLastCardIndexId();
                if (!rules.IsDiffColorDecrease(bridge, card) || !rules.IsDiffColorDecrease(datas[table].GetUpLastCardIndexId(), bridge))
                    continue;
                moves.Add(new(HintType.Move, foundation, table));
                hasBridge = true;
                return;
            }
        }

        /// <summary>Finds a column whose top card takes the run. Empty columns are skipped.</summary>
        /// <param name="toUncover">Whether the move only uncovers a card for a foundation. It must not cover another such card.</param>
        void MoveOnto(PilesType from, int card, int count, bool toUncover = false)
        {
            foreach (var table in Piles.Tables)
            {
                if (table == from || !rules.IsDiffColorDecrease(datas[table].GetUpLastCardIndexId(), card) || toUncover && IsWanted(table))
                    continue;
                moves.Add(new(HintType.Move, from, table, count));
                return;
            }
        }

        /// <summary>Whether the column's top card can go to a foundation, and a hint may say so.</summary>
        bool IsWanted(PilesType table) =>
            rules.FoundationFor(datas, datas[table].GetUpLastCardIndexId()) != PilesType.Unknown && !rules.WaitsForCard(datas, table);

        /// <summary>Finds a move for the cards that cover the card which a foundation needs next.</summary>
        void Uncover(int wanted)
        {
            foreach (var from in Piles.Tables)
            {
                var cards = datas[from].upCards;
                if (!datas[from].GetUpHaveThisCardIndexId(wanted, out int index) || index == cards.Count - 1)
                    continue;
                MoveOnto(from, cards[index + 1].cardIndexId, cards.Count - index - 1, toUncover: true);
                return;
            }
        }
    }
}
