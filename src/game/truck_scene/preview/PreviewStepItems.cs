namespace Zanth.Game;

/// <summary>A finished step whose option the player may choose again.</summary>
public abstract class PreviewStepItem : Component, ICanSendEvent
{
    public Image img_refitIcon = null!;

    protected int mItemIndex;

    [Runtime]
    public RefitStep Step { get; private set; }

    public virtual void Init(int itemIndex, int truckId, int stepIndex)
    {
        mItemIndex = itemIndex;
        Step = new(truckId, stepIndex);
        img_refitIcon.Sprite = Step.Icon;
        Object.Name = $"step_{stepIndex}";
        Object.SetActive(true);
    }

    public abstract void OnClick();
}

/// <summary>A step with its name, as listed on the preview's tray.</summary>
public sealed class WidgetTruckPreviewFirstItem : PreviewStepItem
{
    public Text text_stepName = null!;

    public override void Init(int itemIndex, int truckId, int stepIndex)
    {
        base.Init(itemIndex, truckId, stepIndex);
        text_stepName.Value = Step.ShortName;
    }

    /// <summary>Shows the step's options in place of the list of steps.</summary>
    public override void OnClick() => this.SendEvent(new TruckOpenPreviewRefitSecondContainerEvent(mItemIndex, Step.TruckId, Step.Id));
}

/// <summary>A step's small icon, as listed above the options.</summary>
public sealed class WidgetTruckPreviewSecondItem : PreviewStepItem
{
    /// <summary>The marks for the selected step and for a step with an unpaid change.</summary>
    public SceneObject img_highlight = null!,
        img_changed = null!;

    public void SetHighLight(bool isHighlighted) => img_highlight.SetActive(isHighlighted);

    public override void OnClick() => this.SendEvent(new TruckSwitchRefitStepInPreviewEvent(mItemIndex, Step.TruckId, Step.Id));
}
