namespace Zanth;

public enum StatisticsType
{
    klondikeCard1,
    klondikeCard3,
}

/// <param name="Origin">The panel that has led here and opens again afterwards.</param>
public sealed record MainStatisticsPanelData(string Origin) : IUIData;

/// <summary>Shows the lifetime statistics, with one tab each for draw one and draw three.</summary>
public sealed class MainStatisticsPanel : UIPanel, IBackKeyHandler
{
    const float SlideSeconds = .2f;

    public Text[] DataList_Zanth = [];
    public Text CardText1_Zanth = null!,
        CardText2_Zanth = null!;

    /// <summary>The highlight behind the selected tab's caption.</summary>
    public RectTransform MoveBtn_Zanth = null!;

    StatisticsType curType_Zanth;
    string? origin;

    protected override void OnOpen(IUIData? uiData)
    {
        base.OnOpen(uiData);
        origin = (uiData as MainStatisticsPanelData)?.Origin;
        this.PauseGameClock();
        this.CloseWithDeal();
        ShowRows();
    }

    void ShowRows()
    {
        var all = GameDataRecordController.Instance.GetShowStatisticsData();
        var rows = curType_Zanth == StatisticsType.klondikeCard1 ? all.StaData1_Zanth : all.StaData2_Zanth;
        if (rows.Count != DataList_Zanth.Length)
            return;
        for (int i = 0; i < rows.Count; i++)
            DataList_Zanth[i].Value = rows[i];
    }

    /// <param name="type">The tab, as the number of a <see cref="StatisticsType"/>.</param>
    public void OnClickTopBtn(int type)
    {
        AudioKit.PlaySound(AudioRes.PAGE_CHANGE);
        if (type is not (0 or 1) || type == (int)curType_Zanth)
            return;
        curType_Zanth = (StatisticsType)type;
        var (chosen, other) = type == 0 ? (CardText1_Zanth, CardText2_Zanth) : (CardText2_Zanth, CardText1_Zanth);
        MoveBtn_Zanth.MoveXTo(chosen.Transform.Position.X, SlideSeconds).Unscaled();
        chosen.Color = Styles.Current.Colours["light"];
        other.Color = Styles.Current.Colours["text2"];
        ShowRows();
    }

    public void OnClickReset()
    {
        GameDataRecordController.Instance.ResetStatisticData(curType_Zanth == StatisticsType.klondikeCard3);
        ShowRows();
    }

    /// <summary>Closes the panel, and reopens the one that has led here. At the table, that is the deal menu unless another is named.</summary>
    public void OnClickClose()
    {
        CloseSelf();
        if ((origin ?? (UIKit.IsOpen(UICfg.MainPanel) ? UICfg.MainSelectDealPanel : null)) is { } before)
            UIKit.OpenPanel(before);
    }

    public void OnBackKey() => OnClickClose();
}
