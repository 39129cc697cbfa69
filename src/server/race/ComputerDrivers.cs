using Zanth;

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

    /// <summary>A driver's face and its likeness are of one kind.</summary>
    const int KindsOfFaces = 7;

    /// <summary>Each driver's name, and the number of a profile picture that goes with it: no granny's face for Old Joe.</summary>
    static readonly (string Name, int Avatar)[] drivers =
    [
        .. """
            Marta 7, Old Joe 8, Benno K. 12, Rosa 5, Karla 1, Granny Lou 3, Biscuit 6, Tilda 11, Big Otto 12, Noor 9, Sprocket 14,
            Yusuf 4, Hanne 1, Dusty Rae 7, Emeka 4, Pilar 5, Gasket 13, Mei Lin 7, Uncle Ray 2, Signe 1, Tomasz 10, Night Owl 13,
            Priya 5, Lefty 10, Ines 9, Hubcap Hal 8, Kenji 10, Wanda 11, Slow Moe 2, Odile 3, Ferris 14, Zofia 1, Torque Tess 7,
            Anselm 8, Juno 9, Mudflap 6, Ravi 4, Greta V. 11, Two Stroke 14, Luz 5, Piet 12, Aunt Bea 3, Dario 10, Pepper 13, Oksana 1,
            Long Haul 14, Sami 4, Clutch 6, Edda 3, Bram 12, Chrome Jo 9, Ilka 7, Mateo 10, Rivet 6, Suvi 11, Papa Lin 2, Cleo 5,
            Axle Al 8, Nadia 9, Fenn 13
            """.Split(',', StringSplitOptions.TrimEntries).Select(static driver =>
            (driver[..driver.LastIndexOf(' ')], int.Parse(driver[driver.LastIndexOf(' ')..]))
        ),
    ];

    public static int Count => drivers.Length;

    public static bool Has(int userid) => userid < 0;

    public static int UserIdOf(int index) => -1 - index;

    public static string NameOf(int userid) => drivers[-1 - userid].Name;

    public static int AvatarOf(int userid) => drivers[-1 - userid].Avatar;

    /// <param name="progress">How much of the season has passed, from 0 to 1.</param>
    public static List<Standing> Standings(int seasonId, double progress)
    {
        var random = new Random(seasonId);
        int[] shuffled = [.. Enumerable.Range(0, Count)];
        random.Shuffle(shuffled);
        List<(int Now, int AtTheEnd)> cups = [];
        for (int place = 0; place < Count; place++)
        {
            int now = 0,
                all = 0,
                races = (int)(MostRaces * Math.Exp(-place / FallOffPlaces));
            for (int race = 0; race <= races; race++)
            {
                // Everybody races once at the very start, so the board is never empty, and then all through the season. A leader who paused
                // for days would hold up all who must not overtake him.
                double moment = race == 0 ? 0 : (race - 1 + random.NextDouble()) / races;
                int earned = random.NextDouble() < WinChance ? RaceRules.CupsForWin : RaceRules.CupsForLoss;
                all += earned;
                if (moment <= progress)
                    now += earned;
            }
            cups.Add((now, all));
        }
        int[] byRank = [.. cups.OrderByDescending(static one => one.AtTheEnd).Select(static one => one.Now)];
        int mostBehindLeaders = Math.Max(RaceRules.CupsForLoss, byRank.Take(KindsOfFaces).Min() - RaceRules.CupsForLoss);
        return
        [
            .. SpreadFaces(shuffled)
                .Select(
                    (driver, rank) =>
                        new Standing(UserIdOf(driver), rank < KindsOfFaces ? byRank[rank] : Math.Min(byRank[rank], mostBehindLeaders))
                ),
        ];
    }

    /// <summary>
    /// Lets the leading drivers have faces of different kinds, so that they can be told apart whichever face the player wears. Nobody
    /// overtakes them during the season.
    /// </summary>
    static IEnumerable<int> SpreadFaces(int[] indices) =>
        indices
            .GroupBy(static index => Math.Min(drivers[index].Avatar, Faces.LikenessOf(drivers[index].Avatar)))
            .SelectMany(static kind => kind.Index())
            .OrderBy(static driver => driver.Index)
            .Select(static driver => driver.Item);
}
