namespace Zanth.Common;

/// <summary>The durations of the mask's three phases, in seconds.</summary>
public sealed class MaskPanelData_Zanth : UIPanelData
{
    public float FadeInTime_Zanth = .2f,
        BlackTime_Zanth,
        FadeOutTime_Zanth = .2f;

    /// <summary>Called when the mask has faded out again.</summary>
    public Action? OnComplete_Zanth;
}

/// <summary>Fades the screen to black and back, to cover a change of view.</summary>
public sealed class CommonMaskPanel : UIPanel
{
    public CanvasGroup group = null!;

    protected override void OnOpen(IUIData? uiData)
    {
        base.OnOpen(uiData);
        var way = uiData as MaskPanelData_Zanth ?? new();
        Engine.Tweens.Kill(group);
        group.Alpha = 0;
        Engine
            .Tweens.Sequence(group)
            .Append(group.FadeTo(1, way.FadeInTime_Zanth))
            .AppendPause(way.BlackTime_Zanth)
            .Append(group.FadeTo(0, way.FadeOutTime_Zanth))
            .Unscaled()
            .OnComplete(() =>
            {
                var then = way.OnComplete_Zanth;
                way.OnComplete_Zanth = null;
                then?.Invoke();
                CloseSelf();
            });
    }
}
