namespace Zanth;

public sealed class GameSolutionData_Zanth : UIPanelData
{
    public int CurMoves_Zanth,
        TotalMoves_Zanth;
}

/// <summary>The controls of the solution playback: progress, pause and speed.</summary>
public sealed class GameSolutionPanel : UIPanel, ICanSendEvent, IBackKeyHandler
{
    public Text Progress_Zanth = null!,
        TimeScaleText_Zanth = null!;
    public Sprite PlayImg_Zanth = null!,
        PauseImg_Zanth = null!;

    /// <summary>The pictures of the speeds that the speed button offers next. That of the half speed is shown mirrored.</summary>
    public Sprite TimeScale1_Zanth = null!,
        TimeScale2_Zanth = null!,
        TimeScaleHalf_Zanth = null!;
    public Image PlayBtn_Zanth = null!,
        TimeScaleBtn_Zanth = null!;
    public LocalizationText_Zanth PlayTextZanth = null!;
    public RectTransform ctn_down_Zanth = null!;

    bool isPlaying_Zanth;
    int clickCount_Zanth;

    protected override void OnInit(IUIData? uiData)
    {
        Hear<GameSolutionProgressEvent>(OnSolutionProgressEvent_Zanth);
        Hear<GameSolutionCloseEvent>(_ => CloseSelf());
        AdaptDown_Zanth();
    }

    /// <summary>Makes the lower bar taller by the safe-area inset at the bottom of the screen.</summary>
    void AdaptDown_Zanth() => ctn_down_Zanth.SizeDelta += new Vector2(0, Platform.Instance.GetSafeAreaBottomMargin());

    /// <summary>Resets the controls, also when the playback restarts.</summary>
    protected override void OnOpen(IUIData? uiData)
    {
        base.OnOpen(uiData);
        if (uiData is GameSolutionData_Zanth moves)
            OnSolutionProgressEvent_Zanth(new(moves.TotalMoves_Zanth, moves.CurMoves_Zanth));
        init_Zanth();
    }

    void init_Zanth()
    {
        ShowPlaying(true);
        clickCount_Zanth = 0;
        ShowSpeed();
    }

    void OnSolutionProgressEvent_Zanth(GameSolutionProgressEvent e) => Progress_Zanth.Value = $"{e.Cur}/{e.Total}";

    void ShowPlaying(bool isPlaying)
    {
        isPlaying_Zanth = isPlaying;
        PlayBtn_Zanth.Sprite = isPlaying ? PauseImg_Zanth : PlayImg_Zanth;
        PlayTextZanth.ChangeKey_Zanth(isPlaying ? "common_pause" : "common_play");
    }

    /// <summary>Sets the playback's speed. The button shows the speed that the next click selects.</summary>
    void ShowSpeed()
    {
        var (timeScale, next, label) = (clickCount_Zanth % 3) switch
        {
            1 => (.5f, TimeScaleHalf_Zanth, "x1/2"),
            2 => (2, TimeScale1_Zanth, "x1"),
            _ => (1, TimeScale2_Zanth, "x2"),
        };
        TimeScaleBtn_Zanth.Sprite = next;
        TimeScaleBtn_Zanth.Transform.LocalScale = new(timeScale < 1 ? -1 : 1, 1, 1);
        TimeScaleText_Zanth.Value = label;
        this.SendEvent(new GameSolutionTimeScaleEvent(timeScale));
    }

    public void OnBtnExit() => this.SendEvent(new GameSolutionCloseEvent());

    public void OnBackKey() => OnBtnExit();

    public void OnBtnTimeScale()
    {
        clickCount_Zanth++;
        ShowSpeed();
    }

    public void OnBtnPlay()
    {
        ShowPlaying(!isPlaying_Zanth);
        this.SendEvent(new SolutionPauseEvent(!isPlaying_Zanth));
    }
}
