using GameFramework.Runtime.Kits.UIKit;
using HostGameFramework.Runtime;
using Tovak.Framework.Audio;
using Zanth.Common;
using static Sdk.Ad.AdSdkDef_Zanth;

namespace Zanth;

/// <summary>Plays back a solution with its own card views, while the running game's cards are invisible.</summary>
public sealed partial class GameSolution : Component, ICanSendEvent, ICanRegisterEvent
{
    /// <summary>The pause between two moves and the pause before the first move, in seconds.</summary>
    const float intervalTime = .2f,
        FirstPauseSeconds = 1;

    string curLevelId = "";
    List<SolutionCommand> Commands = [];
    SolutionTable table = null!;
    int totalMove,
        curMove;

    /// <summary>The number of cards moved from the tableau to the foundations, which picks the note of the next sound.</summary>
    int MoveFunctionIndex;
    float timeScale = 1;
    bool pause;
    Routine? playing;

    protected override void OnCreate()
    {
        Hear<GameSolutionEvent>(OnGameSolution);
        Hear<SolutionPauseEvent>(e => pause = e.pause);
        Hear<GameSolutionTimeScaleEvent>(e => timeScale = e.timeScale);
        Hear<GameSolutionAgainEvent>(_ => Begin());
        Hear<GameSolutionCloseEvent>(_ => OnExitSolution());
    }

    void Hear<T>(Action<T> handler) => this.RegisterEvent(handler).UnRegisterWhenHostObjectDestroyed(this);

    /// <summary>Closes the playback when the player leaves the table.</summary>
    protected override void OnDisable()
    {
        if (curLevelId != "" && !Engine.IsQuitting)
            this.SendEvent(new GameSolutionCloseEvent());
    }

    void OnGameSolution(GameSolutionEvent e)
    {
        curLevelId = e.levelId;
        Commands = SolutionUtility_Zanth.instance.CommandsSplit_Zanth(e.solution);
        totalMove = Commands.Sum(static command => command.Repeat);
        ShowPlaces();
        Begin();
    }

    void Begin()
    {
        Clear();
        UIKit.OpenPanel(UICfg.GameSolutionPanel, uiData: new GameSolutionData_Zanth { CurMoves_Zanth = 0, TotalMoves_Zanth = totalMove });
        playing = StartRoutine(Play());
    }

    IEnumerator Play()
    {
        table = new(curLevelId);
        LayStock();
        yield return null;
        yield return Deal();
        yield return Wait.Seconds(FirstPauseSeconds * timeScale);
        foreach (var command in Commands)
            for (int i = 0; i < command.Repeat; i++)
            {
                while (pause)
                    yield return null;
                PlayMoveSound(command);
                table.Play(command);
                AnimateMove(command);
                this.SendEvent(new GameSolutionProgressEvent(totalMove, ++curMove));
                yield return Wait.Seconds(intervalTime * timeScale);
            }
        yield return null;
        UIKit.OpenPanel(UICfg.GameSolutionTipPanel);
    }

    void PlayMoveSound(SolutionCommand command)
    {
        bool isCollected = ((PilesType)command.From).IsTable() && ((PilesType)command.To).IsFoundation();
        AudioKit.PlaySound(
            !isCollected
                ? AudioRes.GAME_OPEN_CARD
                : string.Format(AudioRes.GAME_RECOVER, MoveFunctionIndex == GameCardFunc.CardCount - 1 ? 9 : MoveFunctionIndex % 9)
        );
        if (isCollected)
            MoveFunctionIndex++;
    }

    void Clear()
    {
        StopRoutine(playing);
        pause = false;
        curMove = 0;
        MoveFunctionIndex = 0;
        foreach (var card in Cards.Values)
        {
            card.Leave();
            card.CardView.Destroy();
        }
        Cards.Clear();
        slots.Clear();
    }

    void OnExitSolution()
    {
        if (curLevelId == "")
            return;
        curLevelId = "";
        Clear();
        foreach (var place in placeholders)
            place.Object.Destroy();
        placeholders.Clear();
        GameAdController.Instance.ShowInterstitialAd(ENUM_AD_LOCATION_Zanth.SolutionInterstitial);
    }
}
