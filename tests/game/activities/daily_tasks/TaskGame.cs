using static Pelvane.Tests.RunningGame;

namespace Pelvane.Tests;

/// <summary>Starts the game for a player who has the daily tasks, and plays their panel.</summary>
static class TaskGame
{
    public const string Panel = "CommonNewDailyTaskPanel",
        Entry = "TruckMainPanel/btn_tasks";
    public const int Levels = 1,
        Refits = 2,
        Wand = 3,
        Adverts = 5;

    public static GameDailyTaskController Tasks => GameDailyTaskController.Instance;
    public static ActivityQuery Query => ActivityQuery.Instance;
    public static int Wrenches => GamePropQuery.instance.Wrenches;

    /// <summary>The wrenches of the first week award, which a day's tasks reach.</summary>
    public static int FirstAward => Query.GetDTWeekLocalAward(101)[0].Count;

    public static FeatureGame Start(Action? before = null)
    {
        var game = new FeatureGame(() =>
        {
            SetUpPlayer();
            before?.Invoke();
        });
        game.RunUntil(static () => Model<ActivityModel>().IsTaskOpen.Value);
        return game;
    }

    /// <summary>The player has an account, has done all tasks of the day and has saved.</summary>
    public static FeatureGame StartSignedInWithTasksDone()
    {
        var game = Start();
        game.Bind("June");
        game.Escape();
        DoAllTasks();
        game.Save();
        return game;
    }

    public static void SetUpPlayer()
    {
        HallGame.Work(truckId: 1, stepsLeft: 9);
        Engine.Preferences.Set("_GameCardGuideIndex", -1);
        Model<PushMapActivityModel>().pushMapUserData.completeLevel = 10;
        Model<PushMapActivityModel>().SaveUserData();
    }

    /// <summary>Does what today's four tasks ask for, which is worth 30 points and so the first week award.</summary>
    public static void DoAllTasks()
    {
        for (int i = 0; i < 3; i++)
        {
            Tasks.AddDTCurDayPassLevelCountLocal();
            Tasks.AddDTCurDayRefitCountLocal();
            Tasks.AddDTCurUseMagicCountLocal();
            Tasks.AddDTCurDayWatchRewardAdCountLocal();
        }
    }

    public static string ClaimButton(int taskId) => $"{Panel}/task_{taskId}/btn_claim";

    extension(FeatureGame game)
    {
        public void OpenTasks()
        {
            game.Tap(Entry);
            game.RunUntilShown(Panel);
        }

        public void Claim(params int[] taskIds)
        {
            foreach (int id in taskIds)
            {
                game.Tap(ClaimButton(id));
                game.RunUntilShown($"{Panel}/task_{id}/btn_check");
            }
        }

        /// <summary>Claims tasks on another computer of the same player.</summary>
        public void ClaimElsewhere(int secondsAgo, params int[] taskIds)
        {
            var elsewhere = game.Server.Player();
            (elsewhere.UserId, elsewhere.Session) = ($"{Model<UserModel>().Userid.Value}", Model<UserModel>().Sessionid.Value);
            long time = game.Server.Time.GetUtcNow().ToUnixTimeSeconds() - secondsAgo;
            foreach (int id in taskIds)
                FeatureGame.Await(() =>
                    elsewhere.Post(
                        WebConst.daily_reward,
                        ("taskid", $"{id}"),
                        ("clienttime", $"{time}"),
                        ("claimid", $"elsewhere {id} {time}"),
                        ("subject", DailyTaskClaim.At(id, time).Subject)
                    )
                );
        }
    }
}
