using GameFramework.Runtime.Kits.UIKit;
using Sdk.ThinkingAnalytics;
using Tovak.Framework.Audio;

namespace Zanth;

/// <summary>The one door from the hall into a game. Who may choose between kinds of games is asked first.</summary>
public sealed class GameEnterFlowController : ICanSendQuery, ICanSendCommand
{
    static readonly PerRun<GameEnterFlowController> made = new(static () => new());
    public static GameEnterFlowController Instance => made.Value;

    GameEnterFlowController() { }

    /// <param name="recordAudioTime">The hall's music goes on later where it stops now.</param>
    /// <param name="increaseBlockClickCount">No touch counts for a second.</param>
    /// <returns>Whether the game comes now.</returns>
    public bool TryEnterGame(DealEntrance dealEntrance, bool recordAudioTime, bool stopMusic, bool increaseBlockClickCount)
    {
        if (ShouldShowGameSelectPopup())
        {
            ShowGameSelectPopup(dealEntrance);
            return false;
        }
        if (ProcedureManager.Instance.CurrentState is not ProcedureTruckEnter hall)
            return false;
        if (recordAudioTime)
            TruckManager.InstanceZanth.RecordAudioTime();
        EnsureGameType();
        if (stopMusic)
            AudioKit.StopMusic();
        hall.RequestEnterGame(dealEntrance);
        if (increaseBlockClickCount)
            UIKit.Root.ChangeBlockClickCount(1, 1);
        return true;
    }

    public bool ShouldShowGameSelectPopup() => this.SendQuery(new IsCanSelectGameQuery());

    public void ShowGameSelectPopup(DealEntrance dealEntrance)
    {
        new GameSelectTipPopTAEvent { gameplaypopuptype = 1 }.Track();
        UIKit.OpenPanel(UICfg.CommonSelectGamePanel, uiData: new CommonGameSelectTipPanelData { dealEntrance = dealEntrance });
    }

    public void EnsureGameType() => this.SendCommand(new SetGameTypeCommand());
}
