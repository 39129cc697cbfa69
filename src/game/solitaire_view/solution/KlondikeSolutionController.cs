namespace Zanth;

/// <summary>Requests a deal's solution from the server, and fades out the table for the playback.</summary>
public sealed class KlondikeSolutionController : ICanGetModel, ICanSendEvent, ICanRegisterEvent
{
    const float FadeSeconds = .2f;

    sealed record Reply(string solution);

    /// <summary>The deal whose solution is asked for or shown; empty in between.</summary>
    string curLevelId = "";

    /// <summary>The number of the request whose reply is still wanted.</summary>
    int wantedRequest;

    readonly KlondikeLogicalController table;

    /// <summary>Whether a playback covers the cards, or is about to.</summary>
    bool IsShowing
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Engine.Input.Hits.ShapesTakeHits = !value;
            if (value)
                table.Hold(this);
            else
                table.LetGo(this);
        }
    }

    internal KlondikeSolutionController(KlondikeLogicalController logicalController)
    {
        table = logicalController;
        Engine.Input.Hits.ShapesTakeHits = true; // The last table may have gone during a playback.
        this.RegisterEvent<WebGetSolutionEvent_Zanth>(OnGetSolution_Zanth);
        this.RegisterEvent<GameSolutionEvent>(_ => IsShowing = true);
        this.RegisterEvent<GameSolutionCloseEvent>(_ => End());
        this.RegisterEvent<KlondikeClearCardsEventArgs>(_ => End());
    }

    /// <summary>Ends the playback. The reply to a running request is no longer wanted.</summary>
    void End()
    {
        IsShowing = false;
        curLevelId = "";
        wantedRequest++;
    }

    void OnGetSolution_Zanth(WebGetSolutionEvent_Zanth e)
    {
        if (curLevelId != "")
            return;
        curLevelId = e.levelid;
        int request = ++wantedRequest;
        string raised = GameWinStreakActController.CardsOf(this.GetModel<GameModel>().UsedTanks);
        WebManager.Instance.Get(
            new WebCommand("/solution/klondike", reply => OnGetSolutionComplete(request, raised, reply))
                .With("drawcount", e.drawcount)
                .With("levelid", e.levelid)
                .With("raised", raised),
            ENUM_LOADING_TYPE.loading_none
        );
    }

    void OnGetSolutionComplete(int request, string raised, string jsonResult)
    {
        if (request != wantedRequest)
            return;
        if (!IsWanted)
        {
            curLevelId = "";
            return;
        }
        var result = WebResult<Reply>.Read(jsonResult);
        if (result is { code: WebResultCode.Success, data: { } found } && CanRead(found.solution))
            Show(new(found.solution, curLevelId, raised));
        else if (result.code == WebResultCode.NoSolution)
            Fail(new() { TitleKey = "table_solution", TipKey_Zanth = "solution_none" });
        else
            Fail(new() { TipKey_Zanth = "no_network_common_tip" });
    }

    /// <summary>
    /// Whether the player still looks at the deal. Meanwhile the deal may have ended or begun to collect its cards, or a panel may have opened.
    /// </summary>
    bool IsWanted =>
        this.GetModel<GameModel>().mGameCardsData is { IsOver: false } game
        && game.curLevelStr == curLevelId
        && GameDataDealController.instance.Table is not { TakesWand: false }
        && !BackKey.Receivers.Any();

    /// <summary>Whether the playback can read the solution. It is checked before the table fades out.</summary>
    bool CanRead(string solution)
    {
        try
        {
            foreach (string command in SolutionUtility_Zanth.instance.CommandsSplit_Zanth(solution))
                SolutionUtility_Zanth.instance.CommandSplit_Zanth(command);
            return true;
        }
        catch (FormatException e)
        {
            Log.Error($"The solution of {curLevelId}", e);
            return false;
        }
    }

    void Fail(NoNetworkData_Zanth reason)
    {
        curLevelId = "";
        reason.CloseAction_Zanth = () => this.SendEvent(new GetSolutionFailedEvent_Zanth());
        UIKit.OpenPanel(UICfg.CommonNoNetWorkPanel, uiData: reason);
    }

    void Show(GameSolutionEvent solution)
    {
        IsShowing = true;
        GameDataController.instance.AddSolutionCount();
        this.SendEvent(new AllGameCardFadeEvent(show: false, FadeSeconds));
        this.SendEvent(new MainPanelFadeEvent(show: false, FadeSeconds));
        UIKit.OpenPanel(UICfg.CommonMaskPanel, uiData: new MaskPanelData_Zanth { OnComplete_Zanth = () => this.SendEvent(solution) });
    }
}
