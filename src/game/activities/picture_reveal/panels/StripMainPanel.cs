namespace Zanth.Common;

public sealed class StripMainPanelData : UIPanelData
{
    /// <summary>Whether a picture has just been won, so that closing the list starts a normal deal.</summary>
    public bool victoryBack;
}

/// <summary>Lists the hidden pictures. It lies over the card game's start page, and both close when a deal is shown.</summary>
public sealed class StripMainPanel : UIPanel, ICanGetModel, ICanSendEvent, IBackKeyHandler
{
    const float Margin = 40,
        Spacing = 24;

    public SceneObject scroll = null!;

    CustomList? list;
    bool victoryBack;

    protected override void OnOpen(IUIData? uiData)
    {
        base.OnOpen(uiData);
        victoryBack = uiData is StripMainPanelData { victoryBack: true };
        this.PauseGameClock();
        this.BlockBanner();
        Hear<AskCloseHallPanelEvent>(_ => CloseSelf());

        // The empty id at the end is the cell that promises more.
        List<string> ids = [.. StripFunc.instance.GetAllStripId(), ""];
        list ??= new(scroll);
        list.InitList(
            (cell, index) => cell.Get<StripItem>()!.Init(ids[index], isComingSoon: false),
            Object,
            ids.Count,
            verSpacing: Spacing,
            top: Margin,
            bottom: Margin
        );
    }

    /// <summary>Goes back to the deal that the player came from, or to a new one after a won picture.</summary>
    public void OnCloseClick()
    {
        this.SendEvent(new ShowHallBgEvent());
        if (victoryBack)
            GameDataDealController.instance.CheckDealOrRecoverGame(DealType.NewDeal, GameMode.Normal, DealEntrance.HallStripPlay_NewDeal);
        else
            GameDataDealController.instance.ReturnToDeal(DealEntrance.HallStripPlay_NewDeal);
    }

    public void OnBackKey() => OnCloseClick();
}
