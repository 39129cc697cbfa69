public sealed class ShowScreenshotPanelData : UIPanelData
{
    public Sprite? screenshot;
}

/// <summary>Shows an attached picture at its native size, or smaller where the screen has no room for that.</summary>
public sealed class ShowScreenshotPanel : UIPanel, IBackKeyHandler
{
    /// <summary>The room that the frame and the close button need, on both sides together.</summary>
    const float Margins = 140;

    public Image img_screenshot = null!;

    protected override void OnOpen(IUIData? uiData)
    {
        base.OnOpen(uiData);
        img_screenshot.Sprite = (uiData as ShowScreenshotPanelData)?.screenshot;
        OnScreenResize();
    }

    protected override void OnScreenResize()
    {
        if (img_screenshot.Sprite is not { Size: var native })
            return;
        var fit = (Engine.Screen.Size - new Vector2(Margins)) / native;
        ((RectTransform)img_screenshot.Transform.Parent!).Size = native * MathF.Min(1, MathF.Min(fit.X, fit.Y));
    }

    protected override void ClearUIComponents() => img_screenshot.Sprite = null;

    public void OnBackKey() => CloseSelf();
}
