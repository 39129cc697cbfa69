namespace Game.Common;

/// <summary>Shows the device's temperature, on a phone or a computer. Without a sensor the label stays hidden.</summary>
public sealed class AndroidProfiler : Component
{
    const float SecondsBetweenReadings = 1;

    public Text textTemperature = null!;
    double nextReading;

    public static float? GetTemperature() => Engine.Device.Temperature;

    protected override void OnUpdate()
    {
        if (Engine.Clock.UnscaledTime < nextReading)
            return;
        nextReading = Engine.Clock.UnscaledTime + SecondsBetweenReadings;
        var degrees = GetTemperature();
        textTemperature.Object.SetActive(degrees != null);
        textTemperature.Value = FormattableString.Invariant($"{degrees:F1} °C");
    }
}
