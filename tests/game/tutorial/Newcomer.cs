using GameFramework.Runtime.Kits.UIKit;
using HostGameFramework.Runtime;
using Race;
using Zanth;
using static Pelvane.Tests.RunningGame;

namespace Pelvane.Tests;

/// <summary>
/// A new player who presses only where the tutorial points. What it leaves to the player, such as a story, a deal or the answer to a
/// question, is done in the plainest way.
/// </summary>
sealed class Newcomer : IDisposable
{
    /// <summary>The buttons that lead on without a decision, in the order in which they lie over each other.</summary>
    static readonly string[] onwards =
    [
        "CommonQuestionTipPanel/btn_yes",
        "CommonGameSelectPanel/solitaire",
        "TruckSelectPanel/btn_choose",
        "StoryPanel/btn_skip",
        "TruckMultiSelectOnePanel/ConfirmButton",
        "GarageGainRewardPanel/btn_take",
        "GuideCardPanel/btn_skip",
        "GameNewResultPanel/btn_continue",
        "RaceSignUpPanel/btn_race",
        "RaceWinPanel/btn_continue",
        "RaceLosePanel/btn_continue",
    ];

    bool isHolding;

    /// <param name="known">The steps that the player has done before.</param>
    public Newcomer(Vector2? window = null, Action? before = null, params string[] known)
    {
        Game = new(before: () =>
        {
            Engine.Resize(window ?? new(1080, 1920));
            GuideManager.Instance.SetGuideCompleteData(known);
            before?.Invoke();
        });
    }

    public FeatureGame Game { get; }

    static GuideManager Guide => GuideManager.Instance;
    public static GuidePanel? Hint => UIKit.GetPanel(UICfg.GuidePanel) as GuidePanel;

    /// <summary>Plays until the tutorial's step is done.</summary>
    public void PlayUntilDone(string step) => PlayUntil(() => Guide.IsGuideComplete(step), step);

    /// <summary>Plays until the tutorial's step can be followed.</summary>
    public void PlayUntilShown(string step) => PlayUntil(() => Hint is { Fingertip: not null } hint && hint.GuideId == step, step);

    public void PlayUntil(Func<bool> done, string what) =>
        Game.RunUntil(
            () =>
            {
                if (done())
                    return true;
                Act();
                return false;
            },
            what,
            limitSeconds: 120
        );

    void Act()
    {
        if (Hint is { Fingertip: { } here })
            Follow(here);
        else if (isHolding && RaceSimulator.Instance is { Stage: RaceStage.Prepare } race)
            KeepRevs(race);
        else if (Blocks > 0 || Guide.Guiding)
            return;
        else if (!onwards.Any(TryTap) && CanTap("MainPanel/btn_undo") && !Model<GameModel>().mGameCardsData.isVictory)
            Win();
    }

    static void Win()
    {
        GameDataController.instance.ForceVictoryRightNow();
        Send(new KlondikeGameVictoryEvent());
    }

    void Follow(Vector2 point)
    {
        Game.Hand.Press(point);
        isHolding = RaceSimulator.Instance is { Stage: RaceStage.Prepare };
        if (!isHolding)
            Game.Hand.Release();
    }

    /// <summary>Holds the needle in the green, as the first lesson of the race asks.</summary>
    void KeepRevs(RaceSimulator race)
    {
        var zone = race.PlayerCar.RevolutionManager.GetRevolutionRange(RevolutionManager.LaunchGear);
        race.RaceUIManager.throttlePressedListener.Pressed = race.PlayerCar.EngineRpm < (zone.perfectStart + zone.perfectEnd) / 2;
    }

    bool TryTap(string path)
    {
        if (RobotQueries.Find(path) is not { } target || RobotQueries.PointOn(target, out _) is not { } point)
            return false;
        Game.Hand.Tap(point);
        return true;
    }

    public void Dispose() => Game.Dispose();
}
