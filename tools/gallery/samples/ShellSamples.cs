/*
 * Covers the general panels, such as the main screen, the hall, tips, rules, waiting and updates.
 * PlayFreely writes a running free deal and its statistics into the game model for the three main
 * panels, whose own data object stays empty. The hall and the download panel are driven by
 * callbacks after they open.
 */
using GameFramework.Runtime.Kits.UIKit;
using HostGameFramework.Runtime;
using Tovak.Common;
using Zanth;
using Zanth.Common;
using Zanth.Localization;

namespace Pelvane.Gallery;

sealed class ShellSamples : SampleSet
{
    public ShellSamples()
    {
        Add<MainPanel>(UILevel.Default, PlayFreely);
        Add<MainSelectDealPanel>(UILevel.Default, PlayFreely);
        Add<MainStatisticsPanel>(UILevel.Default, PlayFreely);
        Add<HallPanel>(UILevel.Default, then: ShowPhoto);
        Add<CommonTipPanel>(UILevel.Default, static () => new CommonTipData { TextID = "no_network_common_tip" });
        // Both callbacks are empty, so answering the question runs no action.
        Add<CommonQuestionTipPanel>(
            UILevel.Default,
            static () =>
                new CommonQuestionTipPanelData(static () => { }, static () => { }, Localization_Zanth.GetString_Zanth("quit_journey"))
        );
        Add<CommonRulePanel>(UILevel.Default, static () => CommonRulePanel.DataFrom(CommonRulePanel.BlocksPage));
        Add<CommonNetWaitPanel>(UILevel.Net, static () => new WaitingData());
        // The data and the event name the same bundle and the same total, 24 << 20 or 25,165,824
        // bytes, so the event sent after opening reports progress on this very download: 11 of 24
        // MiB.
        Add<CommonResourceDownloadTipPanel>(
            UILevel.Default,
            static () =>
                new ResourceDownloadTipPanelData
                {
                    abData = { ["garage.ab"] = new() },
                    byteSize = 24 << 20,
                    autoDownload = true,
                },
            static _ => GameArchitecture.Interface.SendEvent(new ResourceDownloadingEvent(["garage.ab"], 1, 2, 11 << 20, 24 << 20))
        );
        Add<CommonUpdatePanel>(UILevel.Default, static () => new CommonUpdatePanelData { curVersion = "2.0.5", latestVersion = "2.1.0" });
    }

    /// <summary>Shows the offer of a photo, for which the game asks the server.</summary>
    static void ShowPhoto(HallPanel panel)
    {
        // The hall must have a JourneyPhotoOffer among its children, or the next line throws.
        var photo = panel.Object.GetInChildren<JourneyPhotoOffer>()!;
        photo.offer.SetActive(true);
        PushMapImageLoadManager.instance.LoadSprite("2", PushMapImageType.Photo, new("2", photo.picture.Object));
    }

    /// <summary>Sets up a free deal in progress.</summary>
    static UIPanelData PlayFreely()
    {
        var game = Model<GameModel>();
        (game.gameMode, game.gameScore, game.gameDurationTime, game.gameMoveCount) = (GameMode.Normal, 1240, 252, 86);
        // These figures have to agree with each other: 31 wins and 16 losses make 47 deals, and 31
        // / 47 is about .6596.
        game.mGameStatisticData.drawOneStatisticData = new()
        {
            winCount = 31,
            loseCount = 16,
            winRate = .6596f,
            playedCount = 47,
            fastestWinTime = 94,
            averageWinTime = 251,
            leastWinMove = 86,
            averageWinMoveCount = 118,
        };
        return new();
    }
}
