namespace Zanth.Common;

/// <summary>The hall's button that counts down the wrench multiplier while it runs. A tap says what the multiplier does.</summary>
public sealed class CargoTreasureBuffBtnEffect : Component
{
    const int TickMilliseconds = 1000;

    public SceneObject button = null!;
    public TimerComponent timer = null!;
    public SpeechBubble bubble = null!;

    protected override void OnStart() =>
        TimerManager.InstanceZanth.Add(_ => TimeCountDown(), Object, TickMilliseconds, uint.MaxValue, immediate: true);

    public void TimeCountDown()
    {
        var props = GamePropQuery.instance;
        int secondsLeft = (int)props.GetGameTimePropCountQuery(GamePropId.WrenchRewardMult);
        if (secondsLeft <= 0 || !props.IsTimePropEffectiveQuery(GamePropId.WrenchRewardMult))
        {
            EndCallBack();
            return;
        }
        HallEntries.Show(this, button, isShown: true);
        // The prop keeps its own time, so the countdown only displays it.
        timer.SetCurTime(secondsLeft);
        timer.Refresh(secondsLeft);
    }

    public void EndCallBack() => HallEntries.Show(this, button, isShown: false);

    public void OnClick() => bubble.Show(Localization_Zanth.GetString_Zanth("gifts_double_tip"));
}
