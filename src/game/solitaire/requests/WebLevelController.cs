/// <summary>Requests the next deal from the server. The player may be waiting, so the request times out after a second.</summary>
public sealed class WebLevelController : ServerController
{
    bool mIsAskingServerLevel;

    public WebLevelController() => Handle<AskServerLevelWithOutParamEvent>(OnAskServerLevelWithOutParamEvent);

    void OnAskServerLevelWithOutParamEvent(AskServerLevelWithOutParamEvent e)
    {
        // A request made meanwhile is dropped without an event of its own. The end event of the
        // running one serves both askers.
        if (mIsAskingServerLevel)
            return;
        mIsAskingServerLevel = true;
        var days = this.GetModel<StatisticModel>();
        var levels = this.GetModel<LevelModel>();
        var command = new WebCommand("/v2/client/getcurlevelinfov2/", DealServerLevelData)
            .With("nologindays", days.noLoginDays)
            .With("daynewdealcount", days.todayNewDealCount.Value)
            .With("newdealcount", levels.newDealCount.Value)
            .With("levels", JsonUtils_Zanth.ToJson_Zanth(levels.difficultyDealDatas))
            .With("detailsLevel", JsonUtils_Zanth.ToJson_Zanth(this.GetModel<GameModel>().detailsLevel));
        command.SetNetTimeOut(1);
        WebManager.Instance.Post(command, ENUM_LOADING_TYPE.loading_none);
    }

    void DealServerLevelData(string reply)
    {
        // Cleared before the event goes out, so that a listener can ask again at once.
        mIsAskingServerLevel = false;
        // The server's deal counts only if all three conditions hold. A Success reply with
        // useserver 0 or an empty levelid gives null, just as another code does.
        var chosen = WebResult<ServerLevelData>.Read(reply)
            is { code: WebResultCode.Success, data: { useserver: 1, levelid: not (null or "") } data }
            ? data
            : null;
        // The model is set before the event so that listeners find the new state there. Null is
        // passed on too, and success is then false.
        this.GetModel<LevelModel>().SetSeverLevelData(chosen);
        this.SendEvent(new AskServerLevelEndEvent(chosen != null));
    }
}
