/*
 * Opens two journey panels on one prepared state. PlayJourney writes that state into the shared
 * game and journey models and returns an empty data object, so the sample's values travel through
 * the models alone. SheetPanel is also pressed once it is open.
 */
using GameFramework.Runtime.Kits.UIKit;
using Zanth;
using Zanth.Common;

namespace Pelvane.Gallery;

sealed class JourneySamples : SampleSet
{
    public JourneySamples()
    {
        Add<PushMapFailPropPanel>(UILevel.Default, PlayJourney);
        Add<SheetPanel>(UILevel.Default, PlayJourney, static sheet => sheet.Press());
    }

    /// <summary>Sets up a journey deal with a task, a limit and 28 moves left.</summary>
    static UIPanelData PlayJourney()
    {
        var architecture = Tovak.Common.GameArchitecture.Interface;
        var (game, journey) = (architecture.GetModel<GameModel>(), architecture.GetModel<PushMapActivityModel>());
        journey.PushMapLevelConfig = new()
        {
            data = [""],
            type =
            [
                [(int)PushMapTaskLimitType.StepLimit, (int)PushMapTaskTargetType.CountColorToFoundation],
            ],
            param =
            [
                [150, 20, 1],
            ],
        };
        // Index 0 is the only entry in the lists above. With 122 moves made against the limit of
        // 150, 28 remain.
        journey.NowPushMapLevelIndex.Value = 0;
        (game.gameMode, game.gameMoveCount) = (GameMode.PushMap, 122);
        return new();
    }
}
