namespace Race.UI;

/// <summary>The rules of racing.</summary>
public sealed class RaceTipsPanel : ExplanationPanel
{
    protected override void OnDismissed() => RaceHallManager.Instance.TrackGuideStep(buttonType: 7);
}
