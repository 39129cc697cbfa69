using static Sdk.Ad.AdSdkDef_Zanth;

namespace Zanth;

/// <summary>Plays back a solution with its own cards and piles, while the running game's cards are invisible.</summary>
public sealed partial class GameSolution : Component, ICanSendEvent, ICanRegisterEvent
{
    /// <summary>The pause between two moves and the pause before the first move, in seconds.</summary>
    const float intervalTime = .2f,
        FirstPauseSeconds = 1;

    /// <summary>The parents of the empty places and of the moving cards. They and all piles lie at the same position.</summary>
    public Transform PlaceholderContaner = null!,
        AnimationLayer = null!;
    public CardsContainer WasteContainer = null!,
        StockContainer = null!;
    public CardsContainer[] FoundationContainers = [],
        TableContainers = [];

    readonly Dictionary<PilesType, CardsContainer> containers = [];
    readonly List<SolutionCommand> Commands = [];

    /// <summary>The deal that is shown; empty when no solution is played.</summary>
    string curLevelId = "";

    /// <summary>The cards that lie on the foundations before the first move.</summary>
    string raisedCards = "";
    int totalMove,
        curMove;

    /// <summary>The factor on all durations: .5 is twice as fast.</summary>
    float timeScale = 1;
    bool pause;
    Routine? playing;

    /// <summary>Registers the event listeners when the table is entered.</summary>
    public void Init()
    {
        UnSubScribeEvent();
        this.RegisterEvent<GameSolutionEvent>(OnGameSolution);
        this.RegisterEvent<SolutionPauseEvent>(OnPauseEvent);
        this.RegisterEvent<GameSolutionCloseEvent>(OnExitSolution);
        this.RegisterEvent<GameSolutionAgainEvent>(OnGamesSolutionAgain);
        this.RegisterEvent<GameSolutionTimeScaleEvent>(OnGameSolutionTimeScale);
    }

    /// <summary>Closes the playback and removes the event listeners when the player leaves the table.</summary>
    public void UnSubScribeEvent()
    {
        if (curLevelId != "")
            this.SendEvent(new GameSolutionCloseEvent());
        this.UnRegisterEvent<GameSolutionEvent>(OnGameSolution);
        this.UnRegisterEvent<SolutionPauseEvent>(OnPauseEvent);
        this.UnRegisterEvent<GameSolutionCloseEvent>(OnExitSolution);
        this.UnRegisterEvent<GameSolutionAgainEvent>(OnGamesSolutionAgain);
        this.UnRegisterEvent<GameSolutionTimeScaleEvent>(OnGameSolutionTimeScale);
    }

    void OnPauseEvent(SolutionPauseEvent e) => pause = e.pause;

    void OnGameSolutionTimeScale(GameSolutionTimeScaleEvent e) => timeScale = e.timeScale;

    void OnGameSolution(GameSolutionEvent e)
    {
        (curLevelId, raisedCards) = (e.levelId, e.raised);
        InitSolution();
        SolutionsAnalysis(e.solution);
        Begin();
    }

    void InitSolution()
    {
        InitContainer();
        InitPos();
        InitPlaceholderCards();
    }

    void InitContainer()
    {
        foreach (var pile in (CardsContainer[])[WasteContainer, StockContainer, .. FoundationContainers, .. TableContainers])
            containers[pile.PilesType] = pile;
    }

    void SolutionsAnalysis(string solutions)
    {
        var reader = SolutionUtility_Zanth.instance;
        Commands.Clear();
        Commands.AddRange(reader.CommandsSplit_Zanth(solutions).Select(reader.CommandSplit_Zanth));
        totalMove = Commands.Sum(static command => command.Repeat);
    }

    void OnGamesSolutionAgain(GameSolutionAgainEvent _) => Begin();

    void Begin()
    {
        ClearAllCards();
        UIKit.OpenPanel(UICfg.GameSolutionPanel, uiData: new GameSolutionData_Zanth { CurMoves_Zanth = 0, TotalMoves_Zanth = totalMove });
        playing = StartRoutine(DealActions(curLevelId, raisedCards));
    }

    IEnumerator StartSolution()
    {
        foreach (var command in Commands)
            for (int i = 0; i < command.Repeat; i++)
            {
                while (pause)
                    yield return null;
                if (!CommandHandle((PilesType)command.From, (PilesType)command.To, command.Count))
                {
                    Log.Error($"The solution of {curLevelId} runs out of cards at its move {curMove + 1}: {command}");
                    this.SendEvent(new GameSolutionCloseEvent());
                    yield break;
                }
                this.SendEvent(new GameSolutionProgressEvent(totalMove, ++curMove));
                yield return Wait.Seconds(intervalTime * timeScale);
            }
        yield return null;
        UIKit.OpenPanel(UICfg.GameSolutionTipPanel);
    }

    void ClearAllCards()
    {
        StopRoutine(playing);
        pause = false;
        curMove = 0;
        MoveFunctionIndex = 0;
        foreach (var pile in containers.Values)
            pile.Clear();
        foreach (var card in Cards)
            card.CardView.Destroy();
        Cards.Clear();
    }

    void OnExitSolution(GameSolutionCloseEvent _)
    {
        if (curLevelId == "")
            return;
        curLevelId = "";
        ClearAllCards();
        foreach (var place in placeholders)
            place.Object.Destroy();
        placeholders.Clear();
        GameAdController.Instance.ShowInterstitialAd(ENUM_AD_LOCATION_Zanth.SolutionInterstitial);
    }
}
