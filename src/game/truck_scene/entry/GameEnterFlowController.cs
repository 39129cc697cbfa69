namespace Zanth;

/// <summary>The only entry point from the hall into a game. A player who has a choice of game types is asked first.</summary>
public sealed class GameEnterFlowController : ICanGetModel, ICanSendQuery, ICanSendCommand, ICanSendEvent
{
    static readonly PerRun<GameEnterFlowController> made = new(static () => new());
    public static GameEnterFlowController Instance => made.Value;

    GameEnterFlowController() { }

    /// <param name="recordAudioTime">Whether the hall's music resumes later from its current position.</param>
    /// <param name="increaseBlockClickCount">Whether input is blocked for a second.</param>
    /// <returns>Whether the game is entered now.</returns>
    public bool TryEnterGame(DealEntrance dealEntrance, bool recordAudioTime, bool stopMusic, bool increaseBlockClickCount)
    {
        if (ShouldShowGameSelectPopup())
        {
            ShowGameSelectPopup(dealEntrance);
            return false;
        }
        if (PlayerPlace.Now != ProcedureState.TruckEnter)
            return false;
        if (recordAudioTime)
            TruckManager.InstanceZanth.RecordAudioTime();
        EnsureGameType();
        if (stopMusic)
            AudioKit.StopMusic();
        CommonGuideHandPanel.HideWeakGuide(); // It has been followed, and would point at the button until the door is down.
        PlayerPlace.GoTo(ProcedureState.GameEnter, dealEntrance);
        if (increaseBlockClickCount)
            UIKit.Root.ChangeBlockClickCount(1, 1);
        return true;
    }

    /// <summary>
    /// Lets a player who is short of wrenches or gems earn some. A free deal or a hidden picture on the table waits meanwhile, since it would
    /// bring none.
    /// </summary>
    public void PlayForRewards()
    {
        var game = this.GetModel<GameModel>();
        if (game.CurGameType.Value != (int)GameType.Block && game.gameMode != GameMode.PushMap)
            game.SetDealAside();
        this.SendEvent(new TruckClickEnterLevelEvent());
    }

    public bool ShouldShowGameSelectPopup() => this.SendQuery(new IsCanSelectGameQuery());

    public void ShowGameSelectPopup(DealEntrance dealEntrance)
    {
        new GameSelectTipPopTAEvent { gameplaypopuptype = 1 }.Track();
        UIKit.OpenPanel(UICfg.CommonSelectGamePanel, uiData: new CommonGameSelectTipPanelData { dealEntrance = dealEntrance });
    }

    public void EnsureGameType() => this.SendCommand(new SetGameTypeCommand());
}
