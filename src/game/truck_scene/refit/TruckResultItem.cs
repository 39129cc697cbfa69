namespace Zanth;

/// <summary>A row of the result panel that shows how much of a step's price the player's wrenches cover.</summary>
public sealed class TruckResultItem : Component
{
    const float MinCountSeconds = .5f,
        LightSpeed = 1.5f;

    /// <summary>The items that are counting up. They share one sound.</summary>
    static readonly PerRun<HashSet<TruckResultItem>> counting = new(static () => []);

    public Image imgIcon = null!,
        fxGlow = null!;
    public Text text_name = null!,
        text_state = null!,
        textProgress = null!;
    public Slider progressBar = null!;
    public ClipPlayer frameLightAnimation = null!;
    public Color shortColour,
        readyColour;

    int price;
    bool isLit;

    /// <param name="value">The covered fraction of the price, from 0 to 1.</param>
    public void InilizeSelf(float value, RefitStep step)
    {
        imgIcon.Sprite = step.Icon;
        text_name.Value = step.Name;
        price = step.Price;
        Show(value);
    }

    /// <summary>Animates the bar from its current value to a new one.</summary>
    public void SetProgress(float end, float delay)
    {
        StopCounting();
        float time = Math.Max(end, MinCountSeconds);
        if (end == progressBar.Fraction)
        {
            Engine.Tweens.Call(delay, FxMaxActive, progressBar, unscaled: true);
            return;
        }
        ValueTweens
            .Run(progressBar, () => progressBar.Fraction, Show, end, time)
            .Delay(delay)
            .Unscaled()
            .OnStart(() =>
            {
                SetAuio(isAdd: true);
                FxCrossFade(isShow: true, time / 2);
            })
            .OnComplete(() =>
            {
                SetAuio(isAdd: false);
                FxCrossFade(isShow: false, time / 10);
                FxMaxActive();
            });
    }

    void Show(float part)
    {
        int missing = price - (int)MathF.Round(part * price);
        progressBar.Fraction = part;
        textProgress.Value = LocalNumbers.Percent((int)(part * 100 + .001f)); // The epsilon keeps 0.7f from showing as 69 %.
        text_state.Value =
            missing > 0 ? Localization_Zanth.Format("refit_short", missing) : Localization_Zanth.GetString_Zanth("win_ready");
        text_state.Color = missing > 0 ? shortColour : readyColour;
    }

    void FxMaxActive()
    {
        if (isLit || progressBar.Fraction < 1)
            return;
        isLit = true;
        frameLightAnimation.Play("frame_light", LightSpeed);
        AudioKit.PlaySound(AudioRes.TRUCK_RESULT_PANEL_FXMAX);
    }

    void FxCrossFade(bool isShow, float duration)
    {
        Engine.Tweens.Kill(fxGlow); // After a long frame, a glow that still fades in would stay.
        fxGlow.FadeTo(isShow ? 1 : 0, duration).Unscaled();
    }

    void StopCounting()
    {
        Engine.Tweens.Kill(progressBar);
        SetAuio(isAdd: false);
    }

    /// <summary>Starts the sound with the first item that counts, and stops it after the last.</summary>
    void SetAuio(bool isAdd)
    {
        var items = counting.Value;
        if (isAdd && items.Add(this) && items.Count == 1)
            AudioKit.PlaySound(AudioRes.TRUCK_RESULT_PANEL_INCREASE);
        else if (!isAdd && items.Remove(this) && items.Count == 0)
            AudioKit.StopSound(AudioRes.TRUCK_RESULT_PANEL_INCREASE);
    }

    protected override void OnDestroy()
    {
        if (!Engine.IsQuitting)
            StopCounting();
    }
}
