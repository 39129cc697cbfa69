/*
 * Prepares the race panels, from the hall and sign-up to the results and the season's end.
 * BeginSeason puts one season into the shared RaceModel, and the samples that need it call it
 * while their data is built, directly or through WithSeason or Match. Callbacks then fill some of
 * the open panels with what Board, Climb and Result make. OwnRank ties the player's row, the board
 * and the season data together.
 */
using GameFramework.Runtime.Kits.UIKit;
using Race;
using Race.UI;
using Zanth;

namespace Pelvane.Gallery;

sealed class RaceSeasonSamples : SampleSet
{
    const int OwnRank = 6;

    static readonly string[] names =
    [
        "Marta",
        "Old Joe",
        "Benno K.",
        "Rosa",
        "Karla",
        "Granny Lou",
        "Biscuit",
        "Tilda",
        "Big Otto",
        "Noor",
    ];

    /// <summary>The profile picture of each name above.</summary>
    static readonly int[] avatars = [7, 8, 12, 5, 1, 3, 6, 11, 12, 9];

    public RaceSeasonSamples()
    {
        // The initializer runs in written order, and BeginSeason must stay first: it replaces the
        // PlayerRaceData that is read next.
        Add<RaceMainPanel>(
            UILevel.Truck,
            static () => new RaceMainPanelData { baseInfo = BeginSeason(), playerRaceData = Model<RaceModel>().PlayerRaceData },
            static hall => hall.SetSmallLeaderBoard(Board().ranklist)
        );
        Add<RaceSignUpPanel>(
            UILevel.TruckHallMenu,
            static () =>
            {
                Model<TruckModel>().TruckCompleteList.AddRange([1, 3, 5]);
                return new RaceSignUpPanelData { raceBaseInfo = BeginSeason() };
            }
        );
        Add<RaceLeaderBoard>(UILevel.Truck, WithSeason, static board => board.OpenWithData(Climb()));
        Add<RaceVsPanel>(UILevel.TruckHallMenu, Match);
        Add<RaceWinPanel>(UILevel.Default, WithSeason, static panel => panel.Set(Result(14.612f, 15.204f), 20, isGuiding: false));
        Add<RaceLosePanel>(UILevel.Default, WithSeason, static panel => panel.Set(Result(14.93f, 14.611f), 5, isGuiding: false));
        Add<RaceSeasonEndPanel>(
            UILevel.TruckHallMenu,
            static () =>
                new RaceSeasonEndPanelData
                {
                    lastracing = new()
                    {
                        rankinfo = new() { rank = 7, score = 340 },
                        reward = [new() { id = 1001, num = 150 }],
                    },
                }
        );
    }

    static UIPanelData WithSeason()
    {
        BeginSeason();
        return new();
    }

    /// <summary>
    /// Replaces both the player's data and the season in the model, so repeated calls start from
    /// the same values. The chained assignment stores the season and returns that same object.
    /// </summary>
    static RaceBaseInfo BeginSeason()
    {
        var model = Model<RaceModel>();
        model.PlayerRaceData = new()
        {
            truckid = 1,
            totalcup = 340,
            mycuprank = OwnRank,
            daycount = 1,
            nextfreetime = 15_128,
            speedscore = 14_826,
        };
        return model.RaceBaseInfo = new()
        {
            endtime = 224_000,
            signupinfo = new() { showtruckid = 1, trucklist = [new() { truckid = 1, unlock = 1 }, new() { truckid = 2 }] },
        };
    }

    /// <summary>
    /// The rank decides who this is. OwnRank gets the user's own id, and the others get negative
    /// ids that differ by rank. Names and pictures repeat after ten: rank 11 is Marta again, with
    /// picture 7.
    /// </summary>
    static RankUserData Racer(int rank, int score, int rankType) =>
        new()
        {
            userid = rank == OwnRank ? Model<UserModel>().Userid.Value : -rank,
            nickname = names[(rank - 1) % names.Length],
            avatarid = avatars[(rank - 1) % avatars.Length],
            rank = rank,
            score = score,
            RankType = rankType,
        };

    /// <summary>
    /// Scores fall by 20 a rank, from 440 at rank 1 to 340 at rank 6, which has to agree with
    /// myscore here and totalcup in BeginSeason.
    /// </summary>
    static RaceRankResultData Board()
    {
        var board = new RaceRankResultData
        {
            ranklist =
            [
                .. Enumerable
                    .Range(1, RaceLeaderBoard.COUNT)
                    .Select(static rank => Racer(rank, 460 - 20 * rank, RaceLeaderBoardType.TROPHY)),
            ],
            rewardlist = [Band(1, 1, 300), Band(2, 3, 200), Band(4, 10, 120), Band(11, 20, 60)],
            myrank = OwnRank,
            myscore = 340,
        };
        // This is a second pass because the count is asked of the board itself, which must hold
        // its reward bands first.
        board.ranklist.ForEach(row => row.RewardCount = board.GetRewardCount(row.rank));
        return board;

        static RankRewardData Band(int from, int to, int wrenches) =>
            new()
            {
                minrank = from,
                maxrank = to,
                awards = [new() { id = 1001, num = wrenches }],
            };
    }

    /// <summary>
    /// The climb starts at rank 8 with 295, just under the 300 that Board gives that rank, and ends
    /// at rank 6 with 340.
    /// </summary>
    static RaceLeaderBoardData Climb() =>
        new()
        {
            raceRankResultData = Board(),
            playAnimation = true,
            lastRank = OwnRank + 2,
            lastScore = 295,
        };

    static RaceVsPanelData Match()
    {
        BeginSeason();
        return new()
        {
            playerData = Racer(OwnRank, 14_826, RaceLeaderBoardType.SPEED),
            opponentData = Racer(3, 15_204, RaceLeaderBoardType.SPEED),
        };
    }

    static RaceResultData Result(float playerSeconds, float opponentSeconds)
    {
        var result = new RaceResultData
        {
            playerData = Side(RankUserData.OfPlayer(), playerSeconds),
            opponentData = Side(Racer(3, 0, 0), opponentSeconds),
        };
        // Only a strictly faster player gets a best time: 14.612 against 15.204 does, 14.93
        // against 14.611 does not.
        result.playerData.bestTime = playerSeconds < opponentSeconds;
        return result;

        // Derives the other figures from the total time, so they stay in proportion: 14.612
        // seconds give about 4.09 to 60, 7.45 to 100 and a trap speed of about 164.
        static RaceUserResultData Side(RankUserData racer, float seconds) =>
            new()
            {
                userData = racer,
                result = new()
                {
                    time66KmhRecord = true,
                    time100KmhRecord = true,
                    record = new()
                    {
                        time = seconds,
                        trapSpeed = 2400 / seconds,
                        time60Kmh = seconds * .28f,
                        time100Kmh = seconds * .51f,
                    },
                },
            };
    }
}
