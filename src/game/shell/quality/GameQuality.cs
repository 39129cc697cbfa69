/*
 * Turns device facts and the player's settings into a frame rate, render scale and sample count on
 * Engine.Quality. Init loads the antialiasing blacklist and works out the default frame rate;
 * Set2DRender and Set3DRender then apply all three values for the kind of scene shown. The device
 * level is fixed at Ultra, which decides what the scale and sample choices yield.
 */
namespace Zanth.Common;

/// <summary>How strong a machine is.</summary>
public enum DevicePerformanceLevel { Lowest, Low, Middle, High, Ultra }

public enum TargetFrameRateLevel { Default, Still, Low, Middle, High, SuperHigh }

/// <summary>Chooses what the picture may cost, from the machine and the player's settings.</summary>
public sealed class GameQuality : MonoSingleton_Zanth<GameQuality>, ICanGetModel
{
    static readonly float[] scales = [.6f, .65f, .7f, .75f, .8f];

    MSAABlacklist? mMSAABlacklist;
    int defaultTargetFrameRate = 60;

    Dictionary<SetType, bool> Settings => this.GetModel<UserModel>().userData.userSetData;
    /// <summary>
    /// A setting with no stored value counts as on.
    /// </summary>
    bool IsOn(SetType setting) => Settings.GetValueOrDefault(setting, true);

    public void Init()
    {
        mMSAABlacklist = ConfigFunc.instance.LoadConfig<MSAABlacklist>("MSAABlacklist");
        // A 144 Hz screen gives 60 and a 24 Hz one gives 30.
        defaultTargetFrameRate = Math.Clamp(Engine.Device.RefreshRate, 30, 60);
        SetTargetFrameRate(TargetFrameRateLevel.Default);
    }

    /// <summary>Desktops count as the strongest.</summary>
    public DevicePerformanceLevel GetDevicePerformanceLevel() => DevicePerformanceLevel.Ultra;

    public void SetTargetFrameRate(TargetFrameRateLevel level) => Engine.Quality.FrameRate = level switch
    {
        TargetFrameRateLevel.Still => 20,
        TargetFrameRateLevel.Low => 30,
        TargetFrameRateLevel.Middle => 45,
        TargetFrameRateLevel.High => 60,
        TargetFrameRateLevel.SuperHigh => 120,
        _ => defaultTargetFrameRate,
    };

    public void SetRenderPipelineRenderScale(float scale) => Engine.Quality.RenderScale = scale;
    /// <summary>
    /// With high quality off, the Ultra level picks the fifth scale, 0.8.
    /// </summary>
    public void SetRenderPipelineRenderScale(bool highRenderQuality) => SetRenderPipelineRenderScale(highRenderQuality ? 1 : GetRenderScale(GetDevicePerformanceLevel()));
    /// <summary>
    /// A level outside the table yields 0, fails the pattern and falls back to full scale, 1.
    /// </summary>
    public static float GetRenderScale(DevicePerformanceLevel level) => scales.ElementAtOrDefault((int)level) is > 0 and var scale ? scale : 1;

    /// <summary>
    /// While no list is loaded, the left side compares null with true, so no device is excluded.
    /// </summary>
    public bool IsSupportMSAA() => mMSAABlacklist?.IsInBlacklist(Engine.Device.Model, Engine.Device.System) != true && GetDevicePerformanceLevel() >= DevicePerformanceLevel.Middle;

    /// <summary>
    /// At Ultra this gives 4 samples, or 1 when the setting is off or the device is blacklisted; 2
    /// applies to exactly Middle.
    /// </summary>
    public void SetAntiAliasing(bool antiAliasing) =>
        Engine.Quality.Samples = !antiAliasing || !IsSupportMSAA() ? 1 : GetDevicePerformanceLevel() > DevicePerformanceLevel.Middle ? 4 : 2;

    /// <summary>For screens without depth: sprites bring their own smooth edges.</summary>
    public void Set2DRender()
    {
        SetRenderPipelineRenderScale(1);
        SetTargetFrameRate(TargetFrameRateLevel.Default);
        Engine.Quality.Samples = 1;
    }

    /// <summary>For scenes with depth, as the player wants them.</summary>
    public void Set3DRender()
    {
        // On gives 60 frames a second, off gives 30.
        SetTargetFrameRate(IsOn(SetType.FrameRate) ? TargetFrameRateLevel.High : TargetFrameRateLevel.Low);
        SetRenderPipelineRenderScale(IsOn(SetType.RenderQuality));
        SetAntiAliasing(IsOn(SetType.AntiAliasing));
    }

    /// <summary>A list that cannot be read changes nothing.</summary>
    public void UpdateMSAABlacklist(string json)
    {
        if (GameFramework.Runtime.Kits.FileKit.JsonUtils.FormJson<MSAABlacklist>(json, out var list) && list != null) mMSAABlacklist = list;
    }
}
