/*
 * Offers a button for each supported game type and leads the player's choice into the game.
 * GameEnterFlowController opens the panel with the entrance to use; a click stores the type,
 * closes the panel and calls the same controller again with that entrance.
 */
namespace Zanth;

public sealed class CommonGameSelectTipPanelData : UIPanelData
{
    public DealEntrance dealEntrance = DealEntrance.HallPlay_NewDeal;
}

/// <summary>Lets the player choose between the kinds of games that are offered, and enters the chosen one.</summary>
public sealed class CommonGameSelectTipPanel : UIPanel, ICanGetModel
{
    public ScaleAniBtn_Zanth_Zanth solitaireBtn = null!,
        blockBtn = null!;

    /// <summary>Says which game of cards goes on, since only a level brings wrenches.</summary>
    public Text waitingGame = null!;

    /// <summary>
    /// Stays in force when the panel is opened without data of its own type.
    /// </summary>
    DealEntrance mDealEntrance = DealEntrance.HallPlay_NewDeal;

    protected override void OnOpen(IUIData? uiData)
    {
        if (uiData is CommonGameSelectTipPanelData data)
            mDealEntrance = data.dealEntrance;
        waitingGame.Value = WaitingGame.Title ?? "";
        // Without a list of supported games, both buttons are hidden.
        var offered = this.GetModel<GameModel>().SupportGame.supportgames ?? [];
        solitaireBtn.Object.SetActive(offered.Contains((int)GameType.Solitaire));
        blockBtn.Object.SetActive(offered.Contains((int)GameType.Block));
        solitaireBtn.AddOnClickListener(OnSelectSolitaireGame);
        blockBtn.AddOnClickListener(OnSelectBlockGame);
    }

    protected override void OnClose()
    {
        // Opening adds the listeners each time, so without this a reopened panel would handle one
        // click twice.
        solitaireBtn.RemoveAllOnClickListener();
        blockBtn.RemoveAllOnClickListener();
        base.OnClose();
    }

    public void OnSelectSolitaireGame() => Select(GameType.Solitaire);

    public void OnSelectBlockGame() => Select(GameType.Block);

    void Select(GameType type)
    {
        new GameSelectTAEvent { clickgameplaypopuptype = (int)type }.Track();
        // Must come before EnterGame: TryEnterGame asks again, and opens this panel, as long as
        // several types are offered and none is chosen.
        GameDataController.instance.SwitchGameType((int)type);
        CloseSelf();
        EnterGame();
    }

    void EnterGame() =>
        GameEnterFlowController.Instance.TryEnterGame(
            mDealEntrance,
            recordAudioTime: true,
            stopMusic: true,
            increaseBlockClickCount: false
        );
}
