/*
 * Each handler copies the fields of one event into a web command and hands it to Post, which
 * checks the network before sending. The handlers keep no state between events, and a reply is
 * only logged, so it changes nothing in the game.
 */
namespace Zanth.Block;

/// <summary>Reports the start and the end of each level to the server. A report that cannot be sent is dropped.</summary>
public sealed class WebBlockController : ServerController
{
    const string EnterLog = "WebBlockController.OnBlockGameEnterEnd ";

    public WebBlockController()
    {
        Handle<BlockGameEnterEventArgs>(OnEnterBlockGameRequest);
        Handle<BlockGameEndEventArgs>(OnExitBlockGameRequest);
    }

    /// <summary>
    /// The levelid sent is the level's layout, while "level" carries the number of levels won so
    /// far, so a first level reports 0.
    /// </summary>
    static void OnEnterBlockGameRequest(BlockGameEnterEventArgs e) =>
        Post(
            new WebCommand("/level/report/block_entry", static reply => Log.Info(EnterLog + reply))
                .With("entryType", e.entryType)
                .With("playTime", e.playTime)
                .With("levelid", e.levelid)
                .With("level", e.blockProgress)
                .With("levellype", e.levelType) // The server expects this spelling.
        );

    /// <summary>
    /// The keys are the server's names and differ from some fields, as with remainingSetps. The
    /// combolist and extrajson values are already JSON text. The event comes before a win is
    /// counted, so "level" leaves out the win being reported.
    /// </summary>
    static void OnExitBlockGameRequest(BlockGameEndEventArgs e) =>
        Post(
            new WebCommand("/level/report/block_end", static reply => Log.Info("WebBlockController.OnExitBlockGameRequest " + reply))
                .With("playTime", e.playTime)
                .With("entryType", e.enterType)
                .With("levelid", e.levelId)
                .With("targetscore", e.targetScore)
                .With("finalScore", e.finalScore)
                .With("duration", e.duration)
                .With("combolist", e.combolist)
                .With("remainingSteps", e.remainingSetps)
                .With("result", e.result)
                .With("quitType", e.quitType)
                .With("level", e.blockProgress)
                .With("leveltype", e.levelType)
                .With("extrajson", e.extrajson)
        );

    static void Post(WebCommand report)
    {
        // A net state of 0 ends the report here: it is neither queued nor retried.
        if (Platform.Instance.GetNetState() == 0)
            Log.Info(EnterLog);
        else
            WebManager.Instance.Post(report, ENUM_LOADING_TYPE.loading_none);
    }
}
