using Pelvane.Klondike;

namespace Pelvane.Deals;

/// <summary>These are the journey's task targets, numbered as in its table.</summary>
enum Target
{
    Win,
    RankUp,
    CardUp,
    ColorUp,
    RankSeen,
    CardSeen,
    ColorSeen,
    TwoCardsUp,
    CountUp,
    ColorCountUp,
    ClearColumn,
    SuitSeen,
}

enum Limit
{
    None,
    Moves,
    Seconds,
}

/// <summary>This is a journey level's task. "Up" means on a foundation, "seen" means face up anywhere, and the ace has rank 1.</summary>
sealed record JourneyTask(Target Target, params int[] Numbers)
{
    /// <summary>Lists every possible task of a target.</summary>
    public static IEnumerable<JourneyTask> Of(Target target)
    {
        var ranks = Enumerable.Range(1, Card.Ranks);
        var cards = Enumerable.Range(0, Deal.Size);
        return target switch
        {
            Target.Win => [new(target)],
            Target.RankUp or Target.RankSeen => from rank in ranks from count in new[] { 3, 4 } select new JourneyTask(target, count, rank),
            Target.CardUp or Target.CardSeen => cards.Select(card => new JourneyTask(target, card)),
            Target.ColorUp or Target.ColorSeen => from rank in ranks
            from color in new[] { 0, 1 }
            select new JourneyTask(target, 2, color, rank),
            Target.TwoCardsUp => cards.Take(Deal.Size / 2).Select(card => new JourneyTask(target, card, card + Deal.Size / 2)),
            Target.CountUp => new[] { 10, 15, 20, 25, 30 }.Select(count => new JourneyTask(target, count)),
            Target.ColorCountUp => from count in new[] { 6, 8, 10, 12, 15 }
            from color in new[] { 0, 1 }
            select new JourneyTask(target, count, color),
            Target.ClearColumn => Piles.Tables.Select(table => new JourneyTask(target, (int)table)),
            Target.SuitSeen => from count in Enumerable.Range(6, 6)
            from suit in Enumerable.Range(0, Card.Suits)
            select new JourneyTask(target, count, suit),
            _ => throw new ArgumentOutOfRangeException(nameof(target), target, null),
        };
    }

    public bool IsDone(Position position) =>
        Target switch
        {
            Target.Win => position.IsWon,
            Target.RankUp or Target.RankSeen => Count(position, card => card.Rank + 1 == Numbers[1]) >= Numbers[0],
            Target.CardUp or Target.CardSeen => Count(position, card => card.Id == Numbers[0]) == 1,
            Target.ColorUp or Target.ColorSeen => Count(position, card => card.Suit % 2 == Numbers[1] && card.Rank + 1 == Numbers[2])
                >= Numbers[0],
            Target.TwoCardsUp => Count(position, card => Numbers.Contains(card.Id)) == 2,
            Target.CountUp => Count(position, static _ => true) >= Numbers[0],
            Target.ColorCountUp => Count(position, card => card.Suit % 2 == Numbers[1]) >= Numbers[0],
            Target.ClearColumn => position[(Pile)Numbers[0]].Count == 0,
            Target.SuitSeen => Count(position, card => card.Suit == Numbers[1]) >= Numbers[0],
            _ => throw new InvalidOperationException($"{Target} has no rule"),
        };

    int Count(Position position, Func<Card, bool> isMeant)
    {
        int count = Piles.Foundations.Sum(foundation => position[foundation].Count(isMeant));
        if (Target is not (Target.RankSeen or Target.CardSeen or Target.ColorSeen or Target.SuitSeen))
            return count;
        return count
            + position[Pile.Waste].Count(isMeant)
            + Piles.Tables.Sum(table => position[table].Skip(position.FaceDown(table)).Count(isMeant));
    }
}
