namespace Zanth.Game;

/// <summary>A finished step whose option the player may choose again.</summary>
public abstract class PreviewStepItem : Component
{
    public Image img_refitIcon = null!;

    Action<RefitStep>? picked;

    [Runtime]
    public RefitStep Step { get; private set; }

    public virtual void Init(RefitStep step, Action<RefitStep> onPicked)
    {
        Step = step;
        picked = onPicked;
        img_refitIcon.Sprite = step.Icon;
        Object.Name = $"step_{step.Id}";
        Object.SetActive(true);
    }

    public void OnClick() => picked?.Invoke(Step);
}

/// <summary>A step with its name, as listed on the preview's tray.</summary>
public sealed class WidgetTruckPreviewFirstItem : PreviewStepItem
{
    public Text text_stepName = null!;

    public override void Init(RefitStep step, Action<RefitStep> onPicked)
    {
        base.Init(step, onPicked);
        text_stepName.Value = step.ShortName;
    }
}

/// <summary>A step's small icon, as listed above the options.</summary>
public sealed class WidgetTruckPreviewSecondItem : PreviewStepItem
{
    /// <summary>The marks for the selected step and for a step with an unpaid change.</summary>
    public SceneObject img_highlight = null!,
        img_changed = null!;
}
