using GameFramework.Runtime.Kits.UIKit;
using HostGameFramework.Runtime;
using Zanth.Localization;

namespace Zanth;

public sealed class GameSolutionData_Zanth : UIPanelData
{
    public int CurMoves_Zanth,
        TotalMoves_Zanth;
}

/// <summary>The controls of the solution playback: progress, pause and speed.</summary>
public sealed class GameSolutionPanel : UIPanel, ICanSendEvent, IBackKeyHandler
{
    /// <summary>The speed steps: the button's label, which names the next speed, and the current time scale.</summary>
    static readonly (string Label, float TimeScale)[] speeds = [("x2", 1), ("x1/2", .5f), ("x1", 2)];

    public Text Progress_Zanth = null!,
        TimeScaleText_Zanth = null!;
    public Sprite PlayImg_Zanth = null!,
        PauseImg_Zanth = null!;
    public Image PlayBtn_Zanth = null!;
    public LocalizationText_Zanth PlayTextZanth = null!;

    bool isPlaying_Zanth;
    int clickCount_Zanth;

    protected override void OnInit(IUIData? uiData)
    {
        Hear<GameSolutionProgressEvent>(e => ShowProgress(e.Cur, e.Total));
        Hear<GameSolutionCloseEvent>(_ => CloseSelf());
    }

    /// <summary>Resets the controls, also when the playback restarts.</summary>
    protected override void OnOpen(IUIData? uiData)
    {
        base.OnOpen(uiData);
        if (uiData is GameSolutionData_Zanth moves)
            ShowProgress(moves.CurMoves_Zanth, moves.TotalMoves_Zanth);
        ShowPlaying(true);
        ShowSpeed(0);
    }

    void ShowProgress(int played, int all) => Progress_Zanth.Value = $"{played}/{all}";

    void ShowPlaying(bool isPlaying)
    {
        isPlaying_Zanth = isPlaying;
        PlayBtn_Zanth.Sprite = isPlaying ? PauseImg_Zanth : PlayImg_Zanth;
        PlayTextZanth.ChangeKey_Zanth(isPlaying ? "common_pause" : "common_play");
    }

    void ShowSpeed(int clicks)
    {
        clickCount_Zanth = clicks;
        var (label, timeScale) = speeds[clicks % speeds.Length];
        TimeScaleText_Zanth.Value = label;
        this.SendEvent(new GameSolutionTimeScaleEvent(timeScale));
    }

    public void OnBtnExit() => this.SendEvent(new GameSolutionCloseEvent());

    public void OnBackKey() => OnBtnExit();

    public void OnBtnTimeScale() => ShowSpeed(clickCount_Zanth + 1);

    public void OnBtnPlay()
    {
        ShowPlaying(!isPlaying_Zanth);
        this.SendEvent(new SolutionPauseEvent(!isPlaying_Zanth));
    }
}
