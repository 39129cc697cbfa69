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
        "CommonNewDailyTaskPanel/close",
    ];

    readonly HashSet<string> troubled = [];
    RaceDriver driver;

    /// <param name="known">The steps that the player has done before.</param>
    public Newcomer(Vector2? window = null, Action? before = null, params string[] known)
    {
        Game = new(before: () =>
        {
            Engine.Resize(window ?? new(1080, 1920));
            GuideManager.Instance.SetGuideCompleteData(known);
            before?.Invoke();
        });
        driver = new(Game.Hand);
    }

    public FeatureGame Game { get; }

    /// <summary>What happens once at every step, as soon as its hand points.</summary>
    public TutorialTests.Trouble Trouble { get; init; }

    /// <summary>The buttons with which the player starts something while no hand points.</summary>
    public string[] Starts { get; init; } = [];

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
        if (Hint is { Fingertip: { } here } hint)
        {
            if (troubled.Add(hint.GuideId!) && Trouble != 0)
                Suffer(here);
            else
                Game.Hand.Tap(here);
        }
        else if (Shows("CommonGuideHandPanel/handIcon") && UIKit.CountOpenPanels(UILevel.Default) == 0)
            Game.Hand.Tap(Find("CommonGuideHandPanel/GuideHand").Transform.Position.AsVector2());
        else if (RaceSimulator.Instance is { Stage: RaceStage.Wait or RaceStage.Prepare } race && !Guide.Guiding)
            driver.Drive(race);
        else if (Blocks > 0 || Guide.Guiding)
            return;
        else if (Trouble == TutorialTests.Trouble.Kill && CanTap("RaceSignUpPanel/btn_race") && troubled.Add("sign-up"))
            Kill();
        else if (!onwards.Concat(Starts).Any(TryTap) && CanTap("MainPanel/btn_undo") && !Model<GameModel>().mGameCardsData.isVictory)
            Win();
    }

    void Suffer(Vector2 here)
    {
        var lifted = Lifted();
        Assert.Equal(Hint!.GuideId == GuideConst.GUIDE_1008_5, lifted is []);
        switch (Trouble)
        {
            case TutorialTests.Trouble.Kill:
                Kill();
                break;
            case TutorialTests.Trouble.Resize:
                Engine.Resize(new(Engine.Screen.Height, Engine.Screen.Width));
                Game.Frame(2);
                break;
            case TutorialTests.Trouble.DoubleClick:
                Game.Hand.DoubleClick(here, framesBetween: 3);
                break;
            case TutorialTests.Trouble.Offline:
                Game.Network.IsOffline = !Game.Network.IsOffline;
                break;
            case TutorialTests.Trouble.Escape:
                // The step is put off, and comes again at the next visit. In a race the player can go on without it, or is asked whether to.
                Game.Escape();
                if (RaceSimulator.Instance is { } race)
                {
                    if (race.IsPaused)
                        Game.Escape();
                    break;
                }
                AssertAreBack(lifted);
                Game.Frame();
                Assert.False(Guide.Guiding);
                Game.Restart();
                break;
            case TutorialTests.Trouble.OwnerCloses:
                if (lifted is not [var (_, home, _), ..] || home.Object.GetInParents<UIPanel>() is not { } owner)
                    break;
                string due = Guide.GetCurGuideId();
                UIKit.ClosePanel(owner);
                Game.Frame();
                AssertAreBack(lifted);
                Guide.SetCurGuideId(due); // The step was given up, and would wait for the event that makes it due.
                Game.Restart();
                break;
        }
    }

    void Kill()
    {
        Game.Kill();
        driver = new(Game.Hand); // It may have been holding the throttle.
    }

    /// <summary>Returns what the step has lifted above its mask, each with the place that is kept for it in its own panel.</summary>
    static List<(Transform Element, Transform Home, int Index)> Lifted() =>
        [
            .. from element in Hint!.ctn_allArrow.Children
            let gap = RobotQueries
                .FindAll($"{element.Object.Name} (gap)")
                .MinBy(gap => Vector3.Distance(gap.Transform.Position, element.Position))
            where gap != null
            select (element, gap.Transform.Parent!, gap.Transform.Index),
        ];

    /// <summary>Checks that a step has left nothing behind: its elements are in their place, or gone with their panel.</summary>
    static void AssertAreBack(List<(Transform Element, Transform Home, int Index)> lifted)
    {
        foreach (var (element, home, index) in lifted)
            if (home.IsAlive())
                Assert.Equal((home, index), (element.Parent, element.Index));
            else
                Assert.False(element.IsAlive());
    }

    static void Win()
    {
        GameDataController.instance.ForceVictoryRightNow();
        Send(new KlondikeGameVictoryEvent());
    }

    bool TryTap(string path)
    {
        if (RobotQueries.Find(path) is not { } target || ScreenPlace.PointOn(target, out _) is not { } point)
            return false;
        Game.Hand.Tap(point);
        return true;
    }

    public void Dispose() => Game.Dispose();
}
