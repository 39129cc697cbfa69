using Newtonsoft.Json;

namespace Race;

/// <summary>A request to the race server. A routine that yields it resumes when there is a result, which a failure brings too.</summary>
sealed class RaceCall<TResult> : IWait
    where TResult : WebResult, new()
{
    TResult? result;

    public bool IsOver => result != null;
    public TResult Result => result ?? throw new InvalidOperationException("The race server has not answered yet.");

    /// <param name="fields">The form's values, which travel as JSON.</param>
    public RaceCall(string path, Func<string, TResult> read, params ReadOnlySpan<(string Name, object Value)> fields)
    {
        var command = new WebCommand(path, text => result = read(text));
        foreach (var (name, value) in fields)
            command.With(name, JsonUtils_Zanth.ToJson_Zanth(value));
        WebManager.Instance.Post(command, ENUM_LOADING_TYPE.loading_none);
    }
}

/// <summary>The race requests that need no cloud save before them.</summary>
static class RaceServer
{
    public const string ClaimRewardPath = "/v2/racing/claimreward";

    public static RaceCall<WebResult> SignUp(int truckId) =>
        new("/v2/racing/signupracing", WebResult.Read<WebResult>, ("truckid", truckId));

    public static RaceCall<RaceChallengeResult> Challenge(long opponentId) =>
        new(
            "/v2/racing/startchallenge",
            ReadLeniently<RaceChallengeResult>,
            ("challenge_userid", opponentId),
            ("startedmatch", RaceTries.PaidMatch),
            ("starts", RaceTries.Starts)
        );

    public static RaceCall<RaceUploadResult> Upload(string base64) =>
        new("/v2/racing/uploadmatchrecord", WebResult.Read<RaceUploadResult>, ("racingdata", base64));

    /// <summary>Fetches the trophy leaderboard. Its rows come with their kind and their reward filled in.</summary>
    public static RaceCall<RaceRankResult> GetRank(int rows) =>
        new("/v2/racing/getrank", ReadBoard, ("rows", rows), ("ranktype", RaceLeaderBoardType.TROPHY));

    /// <summary>Shows the wait panel until a request or a routine has ended, or its owner has.</summary>
    public static IEnumerator WhileWaitPanelShows(object work)
    {
        WebManager.Instance.ShowNetLoading(ENUM_LOADING_TYPE.loading_normal);
        try
        {
            yield return work;
        }
        finally
        {
            WebManager.Instance?.RemoveNetLoading();
        }
    }

    static RaceRankResult ReadBoard(string text)
    {
        var result = WebResult.Read<RaceRankResult>(text);
        foreach (var row in result.data?.ranklist ?? [])
        {
            row.RankType = RaceLeaderBoardType.TROPHY;
            row.RewardCount = result.data!.GetRewardCount(row.rank);
        }
        return result;
    }

    /// <summary>Skips members that do not convert.</summary>
    static T ReadLeniently<T>(string text)
        where T : WebResult, new() =>
        JsonConvert.DeserializeObject<T>(text, new JsonSerializerSettings { Error = static (_, e) => e.ErrorContext.Handled = true })
        ?? WebResult.Read<T>("");
}
