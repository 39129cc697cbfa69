namespace Race.UI;

/// <summary>The season's first twenty, with the player's own row pinned below them.</summary>
public sealed partial class RaceLeaderBoard : UIPanel, ICanGetModel, IBackKeyHandler
{
    sealed class Prefetch
    {
        public RaceRankResult? Result;
    }

    public const int COUNT = 20;

    /// <summary>The enter type of a board that opens by itself, because the player has climbed.</summary>
    public const int AfterClimb = 3;

    const float RowSpacing = 26,
        TopMargin = 30;

    static readonly PerRun<Prefetch> prefetch = new(static () => new());

    public RaceLeaderBoardItem selfItem = null!;
    public CommonScrollRect _scrollRect = null!;
    public TimerComponent timerComponent = null!;
    public SceneObject emptyNode = null!,
        fxRankUp = null!,
        ctnLoading = null!;

    /// <summary>It says what the last prize takes, since more racers get one than the board has rows.</summary>
    public Text textPrize = null!;

    RaceRankResultData mLeaderBoardData = new();
    int mEnterType;

    /// <summary>A board that was fetched after a race. The next automatic opening takes it.</summary>
    public static RaceRankResult? RankResult
    {
        get => prefetch.Value.Result;
        set => prefetch.Value.Result = value;
    }

    List<RankUserData> Rows => mLeaderBoardData.ranklist;

    public static RaceLeaderBoard OpenEmpty() => (RaceLeaderBoard)UIKit.OpenPanel(UICfg.RaceLeaderBoard, UILevel.Truck);

    public static IEnumerator GetLeaderBoardData(int count)
    {
        var call = RaceServer.GetRank(count);
        yield return call;
        // After a connection error the hall can simply ask again.
        RankResult = call.Result.code == WebResultCode.NetError ? null : call.Result;
    }

    protected override void OnOpen(IUIData? uiData)
    {
        emptyNode.SetActive(false);
        SetLoading(false);
        selfItem.Set(null);
        textPrize.Value = "";
        timerComponent.CountSeasonDown(this.GetModel<RaceModel>().GetRaceLeftTime());
    }

    public void OnClickOpen() => StartRoutine(ClickTrophy(COUNT));

    public void OnClickClose() => CloseSelf();

    public void OnBackKey() => OnClickClose();

    public void SetLoading(bool isLoading) => ctnLoading.SetActive(isLoading);

    // ---- fetching ----

    IEnumerator ClickTrophy(int count)
    {
        SetLoading(true);
        var call = RaceServer.GetRank(count);
        yield return call;
        SetLoading(false);
        if (Accept(call.Result, mEnterType) is { } board)
            Set(board, RaceLeaderBoardType.TROPHY);
    }

    /// <summary>Shows the board, with the player's climb from the given rank and score.</summary>
    public IEnumerator AutoOpenLeaderBoard(int count, int enterType, int lastRank, int lastScore)
    {
        var result = RankResult;
        RankResult = null;
        if (result == null)
        {
            SetLoading(true);
            var block = UIRoot.Instance.BlockClicks(this);
            var call = RaceServer.GetRank(count);
            yield return call;
            block.Release();
            SetLoading(false);
            result = call.Result;
        }
        if (Accept(result, enterType) is not { } board)
            yield break;
        OpenWithData(
            new()
            {
                raceRankResultData = board,
                playAnimation = enterType == AfterClimb && board.myrank > 0,
                lastRank = lastRank,
                lastScore = lastScore,
                enterType = enterType,
            }
        );
    }

    /// <summary>Returns the response's board and passes it on to the race hall, or shows the response's error.</summary>
    RaceRankResultData? Accept(RaceRankResult result, int enterType)
    {
        if (result.code != WebResultCode.Success)
            ErrorCodeHandleManager.Instance.HandleRaceError(result.code, result.reason);
        if (result is not { code: WebResultCode.Success, data: { ranklist: not null } board })
        {
            ShowNoAnswer(result);
            return null;
        }
        RaceMainPanel.Current?.SetSmallLeaderBoard(board.ranklist);
        new RaceEnterLeaderBoardTAEvent
        {
            entertheleaderboardtype = $"{enterType}",
            leaderboardtype = "1",
            competitiontheme = $"{RaceHallManager.Instance.TruckId}",
            seasonTimeRange = this.GetModel<RaceModel>().SeasonTimeRange,
        }.Track();
        return board;
    }

    /// <summary>Says in place of the rows why there are none, since the board stays open behind the notice.</summary>
    void ShowNoAnswer(RaceRankResult result)
    {
        if (result.code != WebResultCode.NetError)
            return;
        emptyNode.Get<LocalizationText_Zanth>()!.ChangeKey_Zanth(WebProxy.InstanceZanth.SilenceKey);
        emptyNode.SetActive(true);
    }

    // ---- layout ----

    public void Set(RaceRankResultData board, int rankType)
    {
        mLeaderBoardData = board;
        _scrollRect.Reset();
        _scrollRect.OnCommonScrollRectInit(OnRaceLeaderItemInit, Rows.Count, curIndex: 0, verSpacing: RowSpacing, top: TopMargin);
        emptyNode.SetActive(Rows.Count == 0);

        var own = RankUserData.OfPlayer();
        own.score = board.myscore;
        own.rank = board.myrank;
        own.RankType = rankType;
        own.RewardCount = rankType == RaceLeaderBoardType.TROPHY ? board.GetRewardCount(board.myrank) : 0;
        selfItem.Set(own);
        // The own row tells neither the exact place nor the prize of those who are further down.
        textPrize.Value =
            own.RewardCount > 0 && own.rank > COUNT ? Localization_Zanth.Format("race_own_prize", own.rank, own.RewardCount)
            : board.prizecups > 0 ? Localization_Zanth.Format("race_last_prize", board.LastRewardedRank, board.prizecups)
            : "";
        if (board.myrank is >= 1 and <= COUNT)
            ScrollToBottom(board.myrank + 1, seconds: 0);
    }

    /// <summary>Scrolls a row to the lower edge of the view. An index past the end means the last row.</summary>
    void ScrollToBottom(int index, float seconds, bool leavesSpacing = true) =>
        _scrollRect.MoveTo(Math.Min(index, Rows.Count - 1), seconds, top: false, leavesSpacing);

    public void OnRaceLeaderItemInit(SceneObject rowObject, int index)
    {
        if (Rows.ElementAtOrDefault(index) is not { } row)
        {
            Log.Warning($"OnRaceLeaderItemInit index error index {index} mLeaderBoardData.rank_list.Count {Rows.Count}");
            return;
        }
        // The list recycles row objects, and this one may still be sliding to another place.
        Engine.Tweens.Kill(rowObject.Transform);
        rowObject.Get<RaceLeaderBoardItem>()!.Set(row);
        rowObject.SetActive(!mPlayingAnimation || index != mPlayingAnimationHideIndex);
    }
}
