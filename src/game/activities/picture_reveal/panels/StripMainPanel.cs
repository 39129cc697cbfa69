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

    /// <summary>The distance between the cards, which stand beside each other in wide windows.</summary>
    const float WideSpacing = 48,
        WideMargins = 32;

    static readonly Vector2 wideCell = new(760, 1120);

    public SceneObject scroll = null!;

    CustomList list = null!;

    /// <summary>The pictures that are marked as new for as long as the list is open.</summary>
    HashSet<string> news = [];

    /// <summary>The size of a cell in upright windows.</summary>
    Vector2 uprightCell;

    /// <summary>The size of the room that the list was made for.</summary>
    Vector2 filled;
    bool victoryBack;

    protected override void OnOpen(IUIData? uiData)
    {
        base.OnOpen(uiData);
        victoryBack = uiData is StripMainPanelData { victoryBack: true };
        this.BlockBanner();
        Hear<AskCloseHallPanelEvent>(_ => CloseSelf());
        news = [.. StripFunc.instance.GetAllStripId().Where(StripDataQuery.instance.IsStripLevelHaveRedPointQuery)];
        ShowPictures();
    }

    protected override void OnInit(IUIData? uiData)
    {
        list = new(scroll);
        uprightCell = new(list.cellWidth, list.cellHeight);
    }

    protected override void OnResize()
    {
        // While the list fades out, the advert's strip comes back and changes the room. Other columns would let the cards jump.
        if (State != PanelState.Closed && filled != Room)
            ShowPictures();
    }

    Vector2 Room => ((RectTransform)scroll.Transform.Parent!).Size;

    void ShowPictures()
    {
        filled = Room;
        // The empty id at the end is the cell that promises more.
        List<string> ids = [.. StripFunc.instance.GetAllStripId(), ""];
        bool isWide = Engine.Screen.IsWide;
        var cell = isWide ? wideCell : uprightCell;
        float spacing = isWide ? WideSpacing : Spacing;
        int columns = isWide ? Math.Min(ids.Count, (int)((filled.X - WideMargins) / (cell.X + spacing))) : 1;
        // The promise alone is not worth another row, for which the list would have to scroll.
        if (columns > 1 && ids.Count % columns == 1)
            ids.RemoveAt(ids.Count - 1);
        int rows = (ids.Count + columns - 1) / columns;
        // A single row stands in the middle of a wide window.
        float margin = isWide ? Math.Max(Margin, (filled.Y - rows * (cell.Y + spacing) + spacing) / 2) : Margin;
        // The list fills the window, so that the wheel scrolls it everywhere and its bar is at the edge.
        float aside = (filled.X - columns * (cell.X + spacing) + spacing) / 2;
        list.SetListSize(filled.X, filled.Y);
        list.SetCellSize(cell.X, cell.Y);
        list.InitList(
            (picture, index) => picture.Get<StripItem>()!.Init(ids[index], news.Contains(ids[index])),
            Object,
            ids.Count,
            columns,
            horSpacing: spacing,
            verSpacing: spacing,
            top: margin,
            bottom: margin - (isWide ? spacing : 0),
            left: aside,
            right: aside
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
