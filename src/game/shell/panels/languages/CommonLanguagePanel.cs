/*
 * Copies a template row for each language and keeps the choice that the rows report by event,
 * until OK applies it or closing drops it.
 */
namespace Zanth;

/// <summary>Lists the game's languages. The selection is applied when the player confirms it.</summary>
public sealed class CommonLanguagePanel : UIPanel, ICanSendEvent, IBackKeyHandler
{
    /// <summary>The template of the rows.</summary>
    public LanguageItem item = null!;

    LanguageType_Zanth mSelectType;

    protected override void OnOpen(IUIData? uiData)
    {
        base.OnOpen(uiData);
        // Starting from the current language lets OK without a click keep it.
        mSelectType = Localization_Zanth.GetCurrentLangageType_Zanth();
        foreach (var language in LanguageTable.All)
        {
            var row = item.Instantiate(item.Transform.Parent!);
            row.Object.SetActive(true);
            row.Init(language);
        }
        Hear<LanguageItemClickEvent>(e => mSelectType = e.type_Zanth);
    }

    public void OnClickOK()
    {
        Localization_Zanth.SwitchLanguage_Zanth(mSelectType);
        // Sent after the switch, so that a listener asking for the current language gets the new
        // one.
        this.SendEvent(new LocalizationSwitchLanguageEvent());
        CloseSelf();
    }

    public void OnClickClose() => CloseSelf();

    public void OnBackKey() => OnClickClose();
}
