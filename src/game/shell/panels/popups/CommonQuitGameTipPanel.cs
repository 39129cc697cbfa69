/// <summary>Asks whether the player really wants to quit the game. The game stands still meanwhile.</summary>
public sealed class CommonQuitGameTipPanel : UIPanel, IBackKeyHandler
{
    /// <summary>The delay before quitting, which lets the panel's closing animation play.</summary>
    const float QuitDelaySeconds = .2f;

    enum Answer
    {
        Leave = 1,
        KeepPlaying,
        Close,
    }

    public LocalizationText_Zanth text_des = null!;

    /// <summary>At the table, Escape also leads to the hall, as the button with the house does.</summary>
    public SceneObject btn_hall = null!;

    protected override void OnOpen(IUIData? uiData)
    {
        base.OnOpen(uiData);
        string whatIsKept = HoldTheGame();
        text_des.ChangeKey_Zanth(Engine.Preferences.IsFailing ? "save_failing" : whatIsKept);
        new ExitPopUpWindowTAEvent().Track();
    }

    /// <summary>Stops what must not go on unseen, until the panel closes.</summary>
    /// <returns>The key of the text that says what becomes of it when the player leaves.</returns>
    string HoldTheGame()
    {
        if (PlayerPlace.Now == ProcedureState.TruckOutsideEnter)
            HoldTheFilm();
        if (!UIKit.IsOpen(UICfg.MainPanel) || KlondikeLogicalController.OnScreen is not { } table)
            return "quit_saved";
        // A deal that brings in its last cards by itself can no longer be left.
        bool isCollecting = table.IsBringingIn || table.NeedShowEffect && GameDataController.instance.CollectsAllByItself;
        btn_hall.SetActive(!table.klondikeGuideController.HaveGameGuide() && !isCollecting);
        table.Hold(this);
        Hold(table, () => table.LetGo(this));
        return "quit_des";
    }

    /// <summary>A finished vehicle drives out once. Its player must not miss that behind a question.</summary>
    void HoldTheFilm()
    {
        Engine.Clock.Scale = 0;
        AudioKit.PauseMusic();
        Hold(
            nameof(HoldTheFilm),
            static () =>
            {
                Engine.Clock.Scale = 1;
                AudioKit.ResumeMusic();
            }
        );
    }

    public void OnClickYes()
    {
        End(Answer.Leave);
        Engine.Tweens.Call(QuitDelaySeconds, Platform.Instance.Quit, unscaled: true);
    }

    public void OnClickHall()
    {
        End(Answer.Close);
        (UIKit.GetPanel(UICfg.MainPanel) as MainPanel)?.OnBackBtnClick();
    }

    public void OnClickKeepPlaying() => End(Answer.KeepPlaying);

    public void OnClickClose() => End(Answer.Close);

    public void OnBackKey() => OnClickClose();

    void End(Answer answer)
    {
        new ClickExitPopUpWindowTAEvent { clickexitpopupwindowtype = (int)answer }.Track();
        CloseSelf();
    }
}
