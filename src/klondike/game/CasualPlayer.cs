namespace Pelvane.Klondike;

/// <summary>Simulates a player who picks random useful moves without planning. Its loss rate measures a deal's difficulty.</summary>
public static class CasualPlayer
{
    const int OneOverlookedIn = 10;

    public static int CountLosses(Deal deal, int drawCount, int games, Random random)
    {
        var start = new Position(deal, drawCount);
        var useful = new List<Move>();
        int losses = 0;
        for (int game = 0; game < games; game++)
            if (!Play(start.Copy(), useful, random))
                losses++;
        return losses;
    }

    static bool Play(Position position, List<Move> useful, Random random)
    {
        var draw = new Move(Pile.Stock, Pile.Waste, position.DrawCount);
        // The player gives up after cycling the stock in vain.
        for (int idle = 0; idle <= position[Pile.Stock].Count + position[Pile.Waste].Count + 1; )
        {
            FindUseful(position, useful);
            bool canDraw = position.Allows(draw);
            if (useful.Count == 0 && !canDraw)
                break;
            bool draws = useful.Count == 0 || canDraw && random.Next(OneOverlookedIn) == 0;
            idle = draws ? idle + 1 : 0;
            position.Play(draws ? draw : useful[random.Next(useful.Count)]);
        }
        return position.IsWon;
    }

    /// <summary>
    /// Collects the moves to a foundation, the moves from the waste, and the runs that uncover a card or free a column for a king.
    /// </summary>
    public static void FindUseful(Position position, List<Move> useful)
    {
        useful.Clear();
        bool kingWaits = KingWaits(position);
        foreach (var table in Piles.Tables)
        {
            AddFirst(table, Piles.Foundations, 1);
            int faceDown = position.FaceDown(table),
                run = position[table].Count - faceDown;
            if (faceDown > 0 || kingWaits && run > 0 && position[table][0].Rank != Card.King)
                AddFirst(table, Piles.Tables, run);
        }
        AddFirst(Pile.Waste, Piles.Foundations, 1);
        AddFirst(Pile.Waste, Piles.Tables, 1);

        void AddFirst(Pile from, Pile[] targets, int count)
        {
            foreach (var target in targets)
            {
                if (!position.Allows(new(from, target, count)))
                    continue;
                useful.Add(new(from, target, count));
                return;
            }
        }
    }

    static bool KingWaits(Position position)
    {
        if (position[Pile.Waste] is [.., { Rank: Card.King }])
            return true;
        foreach (var table in Piles.Tables)
            if (position.FaceDown(table) is > 0 and var faceDown && position[table][faceDown].Rank == Card.King)
                return true;
        return false;
    }
}
