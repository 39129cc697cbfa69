namespace Zanth;

public sealed class RulePanelData_Zanth : UIPanelData
{
    public int PageNum_Zanth;

    /// <summary>The localisation key of each page's text.</summary>
    public List<string> TextKey_Zanth = [];

    /// <summary>The page on which it opens, counted from 1.</summary>
    public int FirstPage = 1;
}

/// <summary>Shows the rules page by page, each with a picture and a short text. The page after them lists the keys.</summary>
public sealed class CommonRulePanel : UIPanel, IBackKeyHandler
{
    /// <summary>The page about the block puzzle, which follows those about the cards, and the page that lists the keys.</summary>
    public const int BlocksPage = 7,
        KeysPage = 8;
    const string KeysText = "help_keys";

    public LocalizationText_Zanth Explain_Zanth = null!;
    public SceneObject LeftArrow_Zanth = null!,
        RightArrow_Zanth = null!,
        keys = null!,
        fullScreen = null!;
    public RulePicture[] RuleObj_Zanth = [];

    /// <summary>The page indicator dots. Each dot's first child marks the current page.</summary>
    public SceneObject[] img_pointPageBgs_Zanth = [];

    RulePanelData_Zanth? iuiDataZanth;
    int page_Zanth = 1;

    public static void Open(int page = 1) => UIKit.OpenPanel(UICfg.CommonRulePanel, uiData: DataFrom(page));

    /// <summary>Returns all pages, of which the given one is shown first.</summary>
    public static RulePanelData_Zanth DataFrom(int page) =>
        new()
        {
            PageNum_Zanth = BlocksPage,
            TextKey_Zanth = ["help_1", "help_2", "help_3", "help_4", "help_5", "help_6", "help_7"],
            FirstPage = page,
        };

    protected override void OnOpen(IUIData? uiData)
    {
        base.OnOpen(uiData);
        if (uiData is not RulePanelData_Zanth data)
            return;
        iuiDataZanth = data;
        if (OperatingSystem.IsMacOS()) // F11 shows the desktop there.
            fullScreen.Transform.Find("cap/pressed")!.Object.Get<LocalizationText_Zanth>()!.Value = "Ctrl+Cmd+F";
        page_Zanth = data.FirstPage;
        ShowPage();
    }

    void ShowPage()
    {
        if (iuiDataZanth is not { } data)
            return;
        int pages = PageCount;
        Explain_Zanth.ChangeKey_Zanth(data.TextKey_Zanth.ElementAtOrDefault(page_Zanth - 1) ?? KeysText);
        for (int i = 0; i < RuleObj_Zanth.Length; i++)
            RuleObj_Zanth[i].Object.SetActive(i + 1 == page_Zanth && i < data.PageNum_Zanth);
        keys.SetActive(page_Zanth == pages);
        LeftArrow_Zanth.SetActive(page_Zanth > 1);
        RightArrow_Zanth.SetActive(page_Zanth < pages);
        for (int i = 0; i < img_pointPageBgs_Zanth.Length; i++)
        {
            img_pointPageBgs_Zanth[i].SetActive(i < pages);
            img_pointPageBgs_Zanth[i].Transform.Children[0].Object.SetActive(i + 1 == page_Zanth);
        }
    }

    int PageCount => (iuiDataZanth?.PageNum_Zanth ?? 0) + 1;

    /// <param name="type">0 closes, 1 turns back, 2 turns on.</param>
    public void OnClickBtn(int type)
    {
        if (type == 0)
            CloseSelf();
        if (type is not (1 or 2))
            return;
        page_Zanth = Math.Clamp(page_Zanth + (type == 1 ? -1 : 1), 1, PageCount);
        ShowPage();
    }

    public void OnBackKey() => CloseSelf();
}
