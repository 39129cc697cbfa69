namespace Zanth;

public enum StatisticsType
{
    klondikeCard1,
    klondikeCard3,
}

/// <param name="GoBack">Opens the panel again that has led here.</param>
public sealed record MainStatisticsPanelData(Action? GoBack) : IUIData;

/// <summary>Shows the lifetime statistics, with one tab each for draw one and draw three.</summary>
public sealed class MainStatisticsPanel : UIPanel, IBackKeyHandler, ICanGetModel
{
    const float SlideSeconds = .2f;

    public Text[] DataList_Zanth = [];
    public Text CardText1_Zanth = null!,
        CardText2_Zanth = null!;

    /// <summary>The highlight behind the selected tab's caption.</summary>
    public RectTransform MoveBtn_Zanth = null!;
    public SceneObject rows = null!,
        text_empty = null!;

    StatisticsType curType_Zanth;
    Action? goBack;

    protected override void OnOpen(IUIData? uiData)
    {
        base.OnOpen(uiData);
        goBack = (uiData as MainStatisticsPanelData)?.GoBack;
        this.CloseWithDeal();
        bool isDraw3 = this.GetModel<UserModel>().userData.userSetData[SetType.Draw3];
        Select(isDraw3 ? StatisticsType.klondikeCard3 : StatisticsType.klondikeCard1, slideSeconds: 0);
    }

    void Select(StatisticsType type, float slideSeconds)
    {
        curType_Zanth = type;
        var (chosen, other) =
            type == StatisticsType.klondikeCard1 ? (CardText1_Zanth, CardText2_Zanth) : (CardText2_Zanth, CardText1_Zanth);
        MoveBtn_Zanth.LocalMoveXTo(chosen.Transform.Parent!.LocalPosition.X, slideSeconds).Unscaled();
        chosen.Color = Styles.Current.Colours["light"];
        other.Color = Styles.Current.Colours["text2"];
        ShowRows();
    }

    void ShowRows()
    {
        var all = GameDataRecordController.Instance.GetShowStatisticsData();
        var values = curType_Zanth == StatisticsType.klondikeCard1 ? all.StaData1_Zanth : all.StaData2_Zanth;
        if (values.Count != DataList_Zanth.Length)
            return;
        for (int i = 0; i < values.Count; i++)
            DataList_Zanth[i].Value = values[i];
        bool isEmpty = values.TrueForAll(static value => value == "-");
        rows.SetActive(!isEmpty);
        text_empty.SetActive(isEmpty);
    }

    /// <param name="type">The tab, as the number of a <see cref="StatisticsType"/>.</param>
    public void OnClickTopBtn(int type)
    {
        AudioKit.PlaySound(AudioRes.PAGE_CHANGE);
        if (type is not (0 or 1) || type == (int)curType_Zanth)
            return;
        Select((StatisticsType)type, SlideSeconds);
    }

    /// <summary>Asks first, because nothing brings the figures back.</summary>
    public void OnClickReset()
    {
        bool isDraw3 = curType_Zanth == StatisticsType.klondikeCard3;
        UIKit
            .OpenPanel(
                UICfg.CommonQuestionTipPanel,
                uiData: new CommonQuestionTipPanelData(
                    () =>
                    {
                        GameDataRecordController.Instance.ResetStatisticData(isDraw3);
                        ShowRows();
                    },
                    static () => { },
                    Localization_Zanth.GetString_Zanth("stat_reset_ask"),
                    title: Localization_Zanth.GetString_Zanth(isDraw3 ? "stat_turn_three" : "stat_turn_one"),
                    btnYes_style: BtnStyle.red
                )
            )
            .CloseWithDeal();
    }

    /// <summary>Closes the panel, and reopens the one that has led here. At the table, that is the deal menu unless its data says otherwise.</summary>
    public void OnClickClose()
    {
        CloseSelf();
        if (goBack != null)
            goBack();
        else if (UIKit.IsOpen(UICfg.MainPanel))
            UIKit.OpenPanel(UICfg.MainSelectDealPanel);
    }

    public void OnBackKey() => OnClickClose();
}
