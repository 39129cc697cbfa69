namespace Zanth.Common;

public sealed class StripViewPanelData : UIPanelData
{
    public string stripId = StripConst.DEFAULT_STRIP_ID;
}

/// <summary>Shows a finished picture, and lets the player put its layers on and take them off.</summary>
public sealed class StripViewPanel : UIPanel, ICanGetModel, IBackKeyHandler
{
    public Transform ctn_strip = null!;

    /// <summary>The parent of the layer buttons. There is one for each cloth type, in their order.</summary>
    public Transform img_clothListBg = null!;
    public SceneObject ctn_allUI = null!,
        img_clickHintBg = null!;

    Dictionary<int, bool> clothToVisibleMap = [];
    StripBg? view;

    protected override void OnOpen(IUIData? uiData)
    {
        base.OnOpen(uiData);
        string stripId = (uiData as StripViewPanelData ?? new()).stripId;
        clothToVisibleMap = StripFunc
            .instance.GetStripConfigData(stripId)
            .changeParts.Distinct()
            .ToDictionary(static type => type, static _ => true);
        img_clickHintBg.SetActive(this.GetModel<StripModel>().needShowViewTip.Value);
        foreach (var button in img_clothListBg.Children)
            button.Object.SetActive(clothToVisibleMap.ContainsKey(button.Index + 1));
        view?.Object.Destroy();
        StripFunc.instance.SetStripBgTemplateAsync(stripId, ctn_strip, picture => view = picture.Get<StripBg>());
        view?.Init(stripId, Engine.Screen.Size, forBg: false);
    }

    /// <summary>Takes off the cover under the pointer. A press beside the covers hides the controls, and any press brings them back.</summary>
    public void OnPictureClick()
    {
        var covers = clothToVisibleMap.Where(static layer => layer.Value).Select(static layer => layer.Key);
        if (ctn_allUI.ActiveSelf && view?.LayerAt(Engine.Input.Touch, covers) is { } cover)
            OnClothBtnClick(cover);
        else
            OnShowOrHideBtnUIClick();
    }

    /// <summary>Hides the controls so that the picture is seen alone, or brings them back.</summary>
    public void OnShowOrHideBtnUIClick()
    {
        DismissHint();
        ctn_allUI.SetActive(!ctn_allUI.ActiveSelf);
    }

    public void OnClothBtnClick(int clothType)
    {
        if (view == null)
            return;
        DismissHint();
        bool isVisible = !clothToVisibleMap[clothType];
        clothToVisibleMap[clothType] = isVisible;
        view.ChangeClothShowState(clothType, isVisible);
        img_clothListBg.Child(clothType - 1).Find("img_off")!.Object.SetActive(!isVisible);
    }

    void DismissHint()
    {
        this.GetModel<StripModel>().needShowViewTip.Value = false;
        img_clickHintBg.SetActive(false);
    }

    public void OnCloseClick() => CloseSelf();

    public void OnBackKey() => OnCloseClick();
}
