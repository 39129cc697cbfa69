namespace Zanth;

/// <summary>Asks at the end of a solution whether to watch it again or return to the game.</summary>
public sealed class GameSolutionTipPanel : UIPanel, ICanSendEvent, IBackKeyHandler
{
    public void OnBackKey() => OnClickBtn(0);

    /// <param name="type">1: watch again; 0: back.</param>
    public void OnClickBtn(int type)
    {
        CloseSelf();
        if (type == 1)
            this.SendEvent(new GameSolutionAgainEvent());
        else if (type == 0)
            this.SendEvent(new GameSolutionCloseEvent());
    }
}
