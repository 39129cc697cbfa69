using GameFramework.Runtime.Kits.UIKit;
using Zanth;
using Zanth.Common;
using Zanth.Game.Net;
using static Sdk.Ad.AdSdkDef_Zanth;

namespace Pelvane.Gallery;

/// <summary>How panels are opened here: on which level, with which data, and what is done to them then. One without an entry gets none.</summary>
static partial class Samples
{
    public sealed record Sample(UILevel Level, Func<IUIData>? Data = null, Action<UIPanel>? Then = null);

    static readonly Dictionary<Type, Sample> all = [];

    /// <example><code>Add&lt;CommonTipPanel&gt;(UILevel.Toast, () => new CommonTipData { TextID = "coming_soon" });</code></example>
    static void Add<TPanel>(UILevel level, Func<IUIData>? data = null, Action<TPanel>? then = null)
        where TPanel : UIPanel => all[typeof(TPanel)] = new(level, data, then == null ? null : panel => then((TPanel)panel));

    static Samples()
    {
        Add<ListPanel>(UILevel.Default);
        AddShell();
        AddFleet();
        AddStories();
        AddRefit();
        Add<CommonGameSelectTipPanel>(
            UILevel.Default,
            static () =>
            {
                Tovak.Common.GameArchitecture.Interface.GetModel<GameModel>().SupportGame.supportgames = [1, 2];
                return new CommonGameSelectTipPanelData();
            }
        );
        Add<CommonGainRewardPanel>(
            UILevel.Default,
            static () =>
                new CommonGainRewardPanelData
                {
                    rewardList =
                    [
                        new(GamePropId.WrenchToken, 50),
                        new(GamePropId.Gem, 120),
                        new(GamePropId.NoAds, 86400),
                        new(GamePropId.Magic, 2),
                        new(GamePropId.RewardCoupons, 3),
                    ],
                    isUseGiftBox = true,
                }
        );
        Add<GarageGainRewardPanel>(
            UILevel.Default,
            static () =>
                new GarageGainRewardPanelData
                {
                    rewardDecorationList = [401, 804],
                    rewardList = [new(GamePropId.Gem, 60), new(GamePropId.WrenchToken, 25), new(GamePropId.Magic, 2)],
                    truckName = "Juniper",
                }
        );
        Add<PushMapFailPropPanel>(UILevel.Default, PlayJourney);
        Add<SheetPanel>(UILevel.Default, PlayJourney, static sheet => sheet.Press());
        Add<CommonReceivePropPanel>(UILevel.Top, null, static panel => panel.OnGamePropChangeEvent(new(GamePropId.Magic, 1, 3)));
        Add<GameNewResultPanel>(
            UILevel.Default,
            static () =>
            {
                var game = Tovak.Common.GameArchitecture.Interface.GetModel<GameModel>();
                game.CurGameType.Value = (int)GameType.Solitaire;
                (game.gameDurationTime, game.gameMoveCount, game.LevelGemForUI) = (252, 118, 5);
                var data = Refitted(steps: 5, wrenches: 0, new GameResultPanelData { isWin = true });
                GamePropController.instance.IncreasePropCountCommand(GamePropId.WrenchToken, PropSource.outputWin, 10, isWithEvent: false);
                return data;
            }
        );
        Add<GameSolutionPanel>(UILevel.Default, static () => new GameSolutionData_Zanth { CurMoves_Zanth = 34, TotalMoves_Zanth = 128 });
        Add<GuideCardPanel>(UILevel.Default, then: static panel => panel.RefreshDes("guidance3"));
        Add<GuidePanel>(UILevel.TruckGuideOrStory, static () => new GuidePanelData { desKey = "guide_001", clickAnywhere = true });
        Add<AdvertPanel>(UILevel.Top, static () => new AdvertPanelData(ENUM_AD_LOCATION_Zanth.ShowMagicWandAds, static () => { }));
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
        journey.NowPushMapLevelIndex.Value = 0;
        (game.gameMode, game.gameMoveCount) = (GameMode.PushMap, 122);
        return new();
    }

    /// <summary>Answers advert requests in place of the server: every advert is allowed and doubles the reward.</summary>
    public static void AllowAdverts()
    {
        var architecture = Tovak.Common.GameArchitecture.Interface;
        architecture.RegisterEvent<AskServerCanShowAdEvent>(asked =>
            architecture.SendEvent(
                new AskServerCanShowAdEndEvent(
                    (ENUM_AD_LOCATION_Zanth)asked.adstage,
                    new()
                    {
                        adshow = new() { canShow = true, rewardmultiple = 2 },
                    }
                )
            )
        );
    }

    public static Sample For(UIPanel panel) => all.GetValueOrDefault(panel.GetType()) ?? new(UILevel.Default);
}
