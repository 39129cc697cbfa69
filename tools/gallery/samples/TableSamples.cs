/*
 * Prepares the game selection and result panels through shared models, and the solution panel
 * through its data alone. The won result combines the deal, journey progress and a streak with a
 * vehicle from RefitSamples.Refitted, and its ad button is switched on after opening.
 */
using GameFramework.Runtime.Kits.UIKit;
using Zanth;
using Zanth.Common;

namespace Pelvane.Gallery;

sealed class TableSamples : SampleSet
{
    public TableSamples()
    {
        Add<CommonGameSelectTipPanel>(
            UILevel.Default,
            static () =>
            {
                Model<GameModel>().SupportGame.supportgames = [1, 2];
                return new CommonGameSelectTipPanelData();
            }
        );
        Add<GameNewResultPanel>(
            UILevel.Default,
            static () =>
            {
                var game = Model<GameModel>();
                game.CurGameType.Value = (int)GameType.Solitaire;
                (game.gameDurationTime, game.gameMoveCount, game.LevelGemForUI, game.LevelWrenchForUI) = (252, 118, 5, 10);
                Model<PushMapActivityModel>().pushMapUserData.completeLevel = 47;
                Model<ActivityModel>().NowStreakTime.Value = 2;
                var data = RefitSamples.Refitted(steps: 5, wrenches: 0, new GameResultPanelData { isWin = true });
                // This has to follow Refitted, which sets the balance to 0 and would wipe out the
                // gain. The 10 added here match LevelWrenchForUI above.
                GamePropController.instance.IncreasePropCountCommand(GamePropId.WrenchToken, PropSource.outputWin, 10, isWithEvent: false);
                return data;
            },
            static result => result.btn_ad.SetActive(true)
        );
        Add<GameSolutionPanel>(UILevel.Default, static () => new GameSolutionData_Zanth { CurMoves_Zanth = 34, TotalMoves_Zanth = 128 });
    }
}
