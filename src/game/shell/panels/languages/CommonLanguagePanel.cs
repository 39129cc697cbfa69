using GameFramework.Runtime.Kits.UIKit;
using HostGameFramework.Runtime;
using Zanth.Localization;

namespace Zanth;

/// <summary>The languages of the game. The marked one counts when the player says so.</summary>
public sealed class CommonLanguagePanel : UIPanel, ICanRegisterEvent, ICanSendEvent, IUnRegisterList, IAnswersBack
{
    LanguageType_Zanth mSelectType;

    public List<IUnRegister> UnregisterList { get; } = [];

    protected override void OnOpen(IUIData? uiData)
    {
        base.OnOpen(uiData);
        this.UnRegisterAll();
        mSelectType = Localization_Zanth.GetCurrentLangageType_Zanth();
        foreach (var (place, item) in Object.GetAllInChildren<LanguageItem>().Index()) item.Init((LanguageType_Zanth)place);
        this.RegisterEvent<LanguageItemClickEvent>(e => mSelectType = e.type_Zanth).AddToUnregisterList(this);
    }

    protected override void OnClose()
    {
        base.OnClose();
        this.UnRegisterAll();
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
