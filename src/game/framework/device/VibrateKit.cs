namespace Tovak.Framework.Kits.VibrateKit;

/// <summary>Vibrates the device, if it has a motor and the player has vibration turned on.</summary>
public static class VibrateKit
{
    static readonly PerRun<PlayerPrefsBooleanProperty> isVibrateOn = new(() => new("VibrateKit.IsVibrateOn", defaultValue: true));
    public static PlayerPrefsBooleanProperty IsVibrateOn => isVibrateOn.Value;

    static IVibration? Allowed => IsVibrateOn.Value ? Engine.Device.Vibration : null;

    [Unused]
    public static void DefaultVibrate() => Allowed?.Default();

    public static void WeekBoom() => Allowed?.Light();

    public static void StrongBoom() => Allowed?.Strong();

    // The following three methods ignore the player's setting.
    [Unused]
    public static void VibrateAndroid(long milliseconds) => Engine.Device.Vibration?.For(milliseconds);

    [Unused]
    public static void VibrateAndroid(IReadOnlyList<long> pattern, int repeat) => Engine.Device.Vibration?.Pattern(pattern, repeat);

    [Unused]
    public static void CancelAndroid() => Engine.Device.Vibration?.Cancel();
}
