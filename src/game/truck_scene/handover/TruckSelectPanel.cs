namespace Zanth;

public sealed class TruckSelectPanelData : UIPanelData
{
    public List<int> truckSelectGroup = [];
}

/// <summary>
/// Lets the player choose the next vehicle. The hall's main panel listens for the choice, saves it, and closes this panel behind the roller door.
/// </summary>
public sealed class TruckSelectPanel : UIPanel
{
    public LocalizationText_Zanth text_title = null!;
    public TruckSelectItem truckSelectItemTemplate = null!;
    public Transform ctn_content = null!;
    public SceneObject btn_back = null!;

    readonly List<TruckSelectItem> mItems = [];

    protected override void OnInit(IUIData? uiData)
    {
        Hear<TruckSelectCompleteEvent>(OnSelectComplete);
        bool isFirst = TruckDataQuery.InstanceZanth.GetUnlockTruckCount() == 0;
        if (isFirst)
            text_title.ChangeKey_Zanth("choose_first");
        btn_back.SetActive(!isFirst); // Without a vehicle there is nothing to go back to.
        foreach (int truckId in (uiData as TruckSelectPanelData)?.truckSelectGroup ?? [])
        {
            var item = truckSelectItemTemplate.Object.Instantiate(ctn_content).Get<TruckSelectItem>()!;
            item.Object.SetActive(true);
            item.Init(truckId);
            mItems.Add(item);
        }
    }

    protected override void OnOpen(IUIData? uiData)
    {
        base.OnOpen(uiData);
        new TruckSelectPanelOpenTAEvent().Track();
    }

    /// <summary>Whoever has just begun with another account finds the way back here, before choosing anything.</summary>
    public void OnClickSettings() => UIKit.OpenPanel(UICfg.MainSettingPanel);

    /// <summary>Leaves the hall empty. Its button "New vehicle" asks again.</summary>
    public void OnClickBack()
    {
        TruckManager.InstanceZanth.Bookmark.IsChoosing = false;
        CloseSelf();
    }

    void OnSelectComplete(TruckSelectCompleteEvent e)
    {
        btn_back.SetActive(false);
        foreach (var item in mItems)
        {
            item.DisableClick();
            if (item.TruckId == e.truckId)
                item.ShowSelectLight();
            else
                item.FadeHide(e.delayTime);
        }
    }
}
