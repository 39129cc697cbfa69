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
        (Step, picked) = (step, onPicked);
        img_refitIcon.Sprite = step.Icon;
        Object.Name = $"step_{step.Id}";
        Object.SetActive(true);
    }

    public void OnClick() => picked?.Invoke(Step);
}

/// <summary>With its name, on the tray.</summary>
public sealed class WidgetTruckPreviewFirstItem : PreviewStepItem
{
    public Text text_stepName = null!;

    public override void Init(RefitStep step, Action<RefitStep> onPicked)
    {
        base.Init(step, onPicked);
        text_stepName.Value = step.ShortName;
    }
}

/// <summary>Small, above the options of a step.</summary>
public sealed class WidgetTruckPreviewSecondItem : PreviewStepItem
{
    /// <summary>It is the one in hand; it has a change that is not paid yet.</summary>
    public SceneObject img_highlight = null!,
        img_changed = null!;
}
