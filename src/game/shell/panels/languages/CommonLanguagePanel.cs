namespace Zanth;

/// <summary>Lists the game's languages. The selection is applied when the player confirms it.</summary>
public sealed class CommonLanguagePanel : UIPanel, ICanSendEvent, IBackKeyHandler
{
    LanguageType_Zanth mSelectType;

    protected override void OnOpen(IUIData? uiData)
    {
        base.OnOpen(uiData);
        mSelectType = Localization_Zanth.GetCurrentLangageType_Zanth();
        foreach (var (place, item) in Object.GetAllInChildren<LanguageItem>().Index())
            item.Init((LanguageType_Zanth)place);
        Hear<LanguageItemClickEvent>(e => mSelectType = e.type_Zanth);
    }

    public void OnClickOK()
    {
        Localization_Zanth.SwitchLanguage_Zanth(mSelectType);
        this.SendEvent(new LocalizationSwitchLanguageEvent());
        CloseSelf();
    }

    public void OnClickClose() => CloseSelf();

    public void OnBackKey() => OnClickClose();
}
