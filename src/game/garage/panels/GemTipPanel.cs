namespace Garage.UI;

/// <summary>Explains gems, and how many a player can hold.</summary>
public sealed class GemTipPanel : ExplanationPanel
{
    public Text textTip = null!;

    protected override void OnOpen(IUIData? uiData)
    {
        base.OnOpen(uiData);
        textTip.Value = Localization_Zanth.Format("Sapphires_tips3", LocalNumbers.Count(GlobalFunc.instance.GetMaxGemCount()));
    }
}
