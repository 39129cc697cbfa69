using Zanth;

namespace Tovak.Framework.Kits.VibrateKit;

/// <summary>Makes the device vibrate, if it can and the player likes it.</summary>
public static class VibrateKit
{
    static readonly PerRun<PlayerPrefsBooleanProperty> isVibrateOn = new(() => new("VibrateKit.IsVibrateOn", true));
    public static PlayerPrefsBooleanProperty IsVibrateOn => isVibrateOn.Value;

    static IVibration? Allowed => IsVibrateOn.Value ? Engine.Device.Vibration : null;

    public static void DefaultVibrate() => Allowed?.Default();

    public static void WeekBoom() => Allowed?.Light();

    public static void StrongBoom() => Allowed?.Strong();

    // These three ask nobody.
    public static void VibrateAndroid(long milliseconds) => Engine.Device.Vibration?.For(milliseconds);

    public static void VibrateAndroid(IReadOnlyList<long> pattern, int repeat) => Engine.Device.Vibration?.Pattern(pattern, repeat);

    public static void CancelAndroid() => Engine.Device.Vibration?.Cancel();
}
