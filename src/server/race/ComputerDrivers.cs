namespace Pelvane.Server;

/// <summary>
/// The computer drivers who fill the leaderboard. Nothing about them is stored: their races follow from the season's id, so they collect
/// cups at their own pace while the season passes. Their user ids are negative.
/// </summary>
internal static class ComputerDrivers
{
    /// <summary>The keenest driver races this often in a season. A player's free tries alone are enough for a place among the first twenty.</summary>
    const double MostRaces = 44;

    /// <summary>The number of races falls to about a third with every so many places.</summary>
    const double FallOffPlaces = 18;
    const double WinChance = .55;
    const int Avatars = 14;

    static readonly string[] names = """
        Marta, Old Joe, Benno K., Rosa, Karla, Granny Lou, Biscuit, Tilda, Big Otto, Noor, Sprocket, Yusuf, Hanne, Dusty Rae, Emeka,
        Pilar, Gasket, Mei Lin, Uncle Ray, Signe, Tomasz, Night Owl, Priya, Lefty, Ines, Hubcap Hal, Kenji, Wanda, Slow Moe, Odile,
        Ferris, Zofia, Torque Tess, Anselm, Juno, Mudflap, Ravi, Greta V., Two Stroke, Luz, Piet, Aunt Bea, Dario, Pepper, Oksana,
        Long Haul, Sami, Clutch, Edda, Bram, Chrome Jo, Ilka, Mateo, Rivet, Suvi, Papa Lin, Cleo, Axle Al, Nadia, Fenn
        """.Split(',', StringSplitOptions.TrimEntries);

    public static int Count => names.Length;

    public static bool Has(int userid) => userid < 0;

    public static int UserIdOf(int index) => -1 - index;

    public static string NameOf(int userid) => names[-1 - userid];

    public static int AvatarOf(int userid) => 1 + -userid % Avatars;

    /// <param name="progress">How much of the season has passed, from 0 to 1.</param>
    public static List<Standing> Standings(int seasonId, double progress)
    {
        var random = new Random(seasonId);
        int[] byKeenness = [.. Enumerable.Range(0, Count)];
        random.Shuffle(byKeenness);
        List<Standing> standings = [];
        foreach (var (place, index) in byKeenness.Index())
        {
            int cups = 0;
            for (int race = 0; race <= MostRaces * Math.Exp(-place / FallOffPlaces); race++)
            {
                // Everybody races once at the very start, so the board is never empty.
                double moment = race == 0 ? 0 : random.NextDouble();
                int earned = random.NextDouble() < WinChance ? RaceRules.CupsForWin : RaceRules.CupsForLoss;
                if (moment <= progress)
                    cups += earned;
            }
            standings.Add(new(UserIdOf(index), cups));
        }
        return standings;
    }
}
