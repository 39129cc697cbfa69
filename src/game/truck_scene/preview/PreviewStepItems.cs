using HostGameFramework.Runtime;

namespace Zanth.Game;

/// <summary>A finished step whose option the player may choose again.</summary>
public abstract class PreviewStepItem : Component, ICanSendEvent
{
    public Image img_refitIcon = null!;

    protected int ItemIndex { get; private set; }
    [Runtime] public RefitStep Step { get; private set; }

    public virtual void Init(int itemIndex, RefitStep step)
    {
        (ItemIndex, Step) = (itemIndex, step);
        img_refitIcon.Sprite = step.Icon;
        Object.Name = $"step_{step.Id}";
        Object.SetActive(true);
    }
}

/// <summary>With its name, on the tray.</summary>
public sealed class WidgetTruckPreviewFirstItem : PreviewStepItem
{
    public Text text_stepName = null!;

    public override void Init(int itemIndex, RefitStep step)
    {
        base.Init(itemIndex, step);
        text_stepName.Value = step.ShortName;
    }

    public void OnClick() => this.SendEvent(new TruckOpenPreviewRefitSecondContainerEvent(ItemIndex, Step.TruckId, Step.Id));
}

/// <summary>Small, above the options of a step.</summary>
public sealed class WidgetTruckPreviewSecondItem : PreviewStepItem
{
    public SceneObject img_highlight = null!, img_changed = null!;

    public void SetHighLight(bool isOn) => img_highlight.SetActive(isOn);

    public void OnClick()
    {
        if (!img_highlight.ActiveSelf) this.SendEvent(new TruckSwitchRefitStepInPreviewEvent(ItemIndex, Step.TruckId, Step.Id));
    }
}
