namespace Zanth.Game;

/// <summary>Shows the time that is left of a period without adverts, and hides itself outside of one.</summary>
public sealed class WidgetLimitNoAdCountdown : Component, ICanGetModel
{
    public Text text_countdown = null!;

    /// <summary>What the countdown takes the place of.</summary>
    public SceneObject label = null!;

    protected override void OnCreate() => this.Hear<NoAdsRemainingTimeChangeEvent>(_ => Refresh());

    protected override void OnStart() => Refresh();

    void Refresh()
    {
        var props = this.GetModel<GamePropModel>();
        long seconds = props.CurNoAdsRemainingTime.Value;
        Object.SetActive(props.IsNoAdsLimitTimeOpen && seconds > 0 && GameDataQueryController.instance.GetAdState());
        label.SetActive(!Object.ActiveSelf);
        text_countdown.Value = LocalTimes.Remaining(seconds);
    }
}
