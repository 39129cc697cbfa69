/*
 * Numbers a new deal, reports it and starts its records, then supplies the small values that the
 * end reports read as well. The deal has to be laid out first, because the report takes its id
 * from the saved cards. Keeping these helpers shared makes the start and end reports of a deal
 * agree.
 */
namespace Zanth;

partial class GameDataController
{
    /// <summary>Counts and reports the start of a deal that has been laid out and saved.</summary>
    public void OnLevelStart(DealType dealType, DealEntrance dealEntrance)
    {
        Game.CheckWrenchBonus();
        // Raised before the report, so the first deal is sent as 1 and EndReport later sends the
        // same number.
        Game.gameDealCount.Value++;
        Game.dealCountAfterOpenApp++;
        var theme = ThemeIds();
        this.SendEvent(
            new WebLevelEnterReportEvent
            {
                level = Game.gameDealCount.Value,
                levelid = Deal,
                mode = dealEntrance,
                leveltype = Game.ReportedType,
                draw3 = DrawnCards,
                quickplay = IsOn(SetType.QuickPlay),
                backgroundId = theme.background,
                cardbackId = theme.back,
                cardfaceId = theme.face,
            }
        );
        Levels.RecordNaturalLevelPlayedCount(Game.GetLevelProgress() + 1);
        Levels.RecordLevelInfo(Deal, -1, -1);
        if (Game.gameMode == GameMode.PushMap)
            PushMapDataController.instance.ReportPushMapEvent((int)ENUM_JOURNEY_EVENT_TYPE.deal, 0, 0, 0);
        else if (Game.gameMode == GameMode.Strip)
            StripDataController.instance.CheckReportFirstTimeStartSingleStripCommand();
        Records.SetGameStartOrEndTimePoint(isStart: true);
        // Kept because the end reports need to tell how this deal was entered.
        Records.SetCurDealEntrance(dealEntrance);
        ThinkingAnalyticsSdk.Instance.LevelUserSet();
    }

    // ---- values shared by the start and end reports ----

    string Deal => Game.mGameCardsData.curLevelStr ?? "";
    /// <summary>
    /// OpenStockCard draws by this number too, so the reports match the play.
    /// </summary>
    int DrawnCards => Game.isDraw3 ? 3 : 1;

    bool IsOn(SetType setting) => this.GetModel<UserModel>().userData.userSetData[setting];

    (int background, int back, int face) ThemeIds()
    {
        var theme = this.GetModel<ThemeModel>().userThemeData;
        return (Number(theme.curBgId), Number(theme.curCardBackId), Number(theme.curCardFaceId));

        // A missing or non-numeric id becomes 0 instead of failing the report: "12" gives 12,
        // "abc" gives 0.
        static int Number(string id) => int.TryParse(id, out int number) ? number : 0;
    }
}
