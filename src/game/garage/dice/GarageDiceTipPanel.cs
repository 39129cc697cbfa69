/*
 * Shows the stake and the range of gems that GarageDicePanel passes in, and hands a yes back to
 * that panel, whose TryRollDice takes the wrenches and throws. The check mark mirrors
 * diceNoMoreRemind in GarageModel, which GarageDicePanel reads before it opens this question.
 */
namespace Garage.UI;

public sealed class GarageDiceTipPanelData : UIPanelData
{
    public int wrench,
        minGem,
        maxGem;
}

/// <summary>Asks before a throw of the die, until the player switches the question off.</summary>
public sealed class GarageDiceTipPanel : UIPanel, ICanGetModel, IBackKeyHandler
{
    public Text textWrench = null!,
        textGem = null!,
        textExplain = null!;
    public SceneObject img_check = null!;

    GarageModel Model => this.GetModel<GarageModel>();

    protected override void OnOpen(IUIData? uiData)
    {
        base.OnOpen(uiData);
        // Without data of this type the texts keep their former values.
        if (uiData is GarageDiceTipPanelData data)
            Set(data);
        RefreshCheck();
    }

    public void Set(GarageDiceTipPanelData data)
    {
        textWrench.Value = $"{data.wrench}";
        textGem.Value = $"{data.minGem}–{data.maxGem}";
        textExplain.Value = Localization_Zanth.Format("spend_wrench_for_sapphire", data.wrench);
    }

    public void RefreshCheck() => img_check.SetActive(Model.diceNoMoreRemind.Value);

    public void OnBtnNoMoreReminderClick()
    {
        // The flag flips at the click, so it holds even if the player then answers no.
        Model.diceNoMoreRemind.Value = !Model.diceNoMoreRemind.Value;
        RefreshCheck();
    }

    public void OnClickYes()
    {
        // The stake charged is the one selected in the dice panel, not data.wrench. If that panel
        // is not found, nothing is rolled.
        CloseSelf();
        (UIKit.GetPanel(UICfg.GarageDicePanel) as GarageDicePanel)?.TryRollDice();
    }

    public void OnClickNo() => CloseSelf();

    public void OnClickClose() => CloseSelf();

    public void OnBackKey() => CloseSelf();
}
