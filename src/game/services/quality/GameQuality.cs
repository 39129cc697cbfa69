namespace Zanth.Common;

public enum TargetFrameRateLevel
{
    Default,
    Still,
    Low,
    Middle,
    High,
    SuperHigh,
}

/// <summary>Sets frame rate, render scale and MSAA from the device's performance and the player's settings.</summary>
public sealed class GameQuality : MonoSingleton_Zanth<GameQuality>, ICanGetModel
{
    /// <summary>The pixels of the window that the game starts with: without a GPU, each further one slows a moving 3D picture down.</summary>
    const int SoftwarePixelBudget = 540 * 960;

    static readonly float[] scales = [.6f, .65f, .7f, .75f, .8f];

    int defaultTargetFrameRate = 60;
    bool mInit;
    DevicePerformanceLevel? mDevicePerformanceLevel;

    /// <summary>Whether MSAA has been tested on this GPU since the player last changed the setting.</summary>
    readonly PlayerPrefsBooleanProperty mCheckedMSAA = new("CheckedMSAA", false);
    MSAABlacklist? mMSAABlacklist;

    Dictionary<SetType, bool> Settings => this.GetModel<UserModel>().userData.userSetData;

    bool IsOn(SetType setting) => Settings.GetValueOrDefault(setting, true);

    /// <summary>The system memory in megabytes.</summary>
    public int SystemMemorySize => Engine.Device.MemoryMegabytes;

    public void Init()
    {
        if (mInit)
            return;
        mInit = true;
        Log.Info("GameQuality Init");
        mMSAABlacklist = ConfigFunc.instance.LoadConfig<MSAABlacklist>(LevelRes_Zanth.MSAABlacklist);
        InitTargetFrameRate();
    }

    /// <summary>Returns the device's performance level, which is cached for the run. Desktops always get the highest.</summary>
    public DevicePerformanceLevel GetDevicePerformanceLevel() =>
        mDevicePerformanceLevel ??= Engine.Device.IsPhone
            ? new DevicePerformanceChecker().CheckDeviceLevel()
            : DevicePerformanceLevel.Ultra;

    // ---- frame rate ----

    /// <summary>Sets the default frame rate to the display's refresh rate, clamped to between 30 and 60.</summary>
    public void InitTargetFrameRate()
    {
        defaultTargetFrameRate = Math.Clamp(Engine.Device.RefreshRate, 30, 60);
        Log.Info($"GameQuality InitTargetFrameRate: default rate = {defaultTargetFrameRate}");
        Engine.Quality.FrameRate = defaultTargetFrameRate;
    }

    public void SetTargetFrameRate(TargetFrameRateLevel level)
    {
        Log.Info($"GameQuality SetTargetFrameRate: {level}");
        Engine.Quality.FrameRate = level switch
        {
            TargetFrameRateLevel.Default => defaultTargetFrameRate,
            TargetFrameRateLevel.Still => 20,
            TargetFrameRateLevel.Low => 30,
            TargetFrameRateLevel.Middle => 45,
            TargetFrameRateLevel.High => 60,
            TargetFrameRateLevel.SuperHigh => 120,
            _ => Engine.Quality.FrameRate,
        };
    }

    // ---- render scale ----

    public void SetRenderPipelineRenderScale(float scale) => Engine.Quality.RenderScale = scale;

    public void SetRenderPipelineRenderScale(bool highRenderQuality) =>
        SetRenderPipelineRenderScale(highRenderQuality ? 1 : GetRenderScale(GetDevicePerformanceLevel()));

    public static float GetRenderScale(DevicePerformanceLevel level) =>
        scales.ElementAtOrDefault((int)level) is > 0 and var scale ? scale : 1;

    // ---- anti-aliasing (MSAA) ----

    public bool IsSupportMSAA()
    {
        if (mMSAABlacklist?.IsInBlacklist(Engine.Device.Model, Engine.Device.System) == true)
            return false;
        var level = GetDevicePerformanceLevel();
        return level >= DevicePerformanceLevel.Middle && GetSupportedMSAASampleCount(GetTargetMSAASampleCount(level)) > 1;
    }

    public static int GetTargetMSAASampleCount(DevicePerformanceLevel level) => level < DevicePerformanceLevel.High ? 2 : 4;

    /// <summary>
    /// Halves the wanted MSAA sample count until the GPU supports it. Without a renderer the count is returned unchanged.
    /// </summary>
    public int GetSupportedMSAASampleCount(int wanted)
    {
        int most = Engine.Renderer?.MaxSamples ?? wanted;
        while (wanted > 1 && wanted > most)
            wanted /= 2;
        return Math.Max(1, wanted);
    }

    public int GetCurrentMSAASampleCount() => Engine.Quality.Samples;

    public void SetMSAASampleCount(int count) => Engine.Quality.Samples = count;

    public void SetAntiAliasing(bool antiAliasing) =>
        SetMSAASampleCount(
            antiAliasing && IsSupportMSAA() ? GetSupportedMSAASampleCount(GetTargetMSAASampleCount(GetDevicePerformanceLevel())) : 1
        );

    /// <summary>Tests whether MSAA renders black, as it does on some GPUs. The test runs once each time the player turns MSAA on.</summary>
    public void CheckRenderTextureIsAllBlack()
    {
        if (mCheckedMSAA.Value || GetCurrentMSAASampleCount() == 1)
            return;
        mCheckedMSAA.Value = true; // The flag is set first, so a test that crashes is not repeated.
        ResLoad_Zanth
            .InstanceZanth.GetAssetCache_Zanth_Zanth<SceneObject>("truck/msaaChecker/msaaChecker.prefab", AssetBundleRes.TruckAb)
            ?.Instantiate();
    }

    public void SetMSAANeedCheck() => mCheckedMSAA.Value = false;

    // ---- presets for 2D and 3D scenes ----

    /// <summary>Applies the 2D preset: full resolution and no MSAA, since sprites have anti-aliased edges of their own.</summary>
    public void Set2DRender()
    {
        SetRenderPipelineRenderScale(1);
        SetTargetFrameRate(TargetFrameRateLevel.Default);
        SetMSAASampleCount(1);
        Engine.Quality.Antialiasing = AntialiasingMode.None;
    }

    /// <summary>
    /// Applies the player's quality settings for 3D scenes. Post-processing is for every device but the weakest and those without a GPU.
    /// </summary>
    public void Set3DRender()
    {
        SetTargetFrameRate(IsOn(SetType.FrameRate) ? TargetFrameRateLevel.High : TargetFrameRateLevel.Low);
        SetRenderPipelineRenderScale(IsOn(SetType.RenderQuality));
        SetAntiAliasing(IsOn(SetType.AntiAliasing));
        bool isSoftware = Engine.Renderer is { IsSoftware: true };
        Engine.Quality.PostProcessing = !isSoftware && GetDevicePerformanceLevel() > DevicePerformanceLevel.Lowest;
        Engine.Quality.Antialiasing = AntialiasingMode.None;
        Engine.Quality.IsQuickInMotion = isSoftware;
        Engine.Quality.QuickPixelBudget = isSoftware ? SoftwarePixelBudget : int.MaxValue;
    }

    /// <summary>Replaces the MSAA blacklist. Invalid JSON leaves it unchanged.</summary>
    public void UpdateMSAABlacklist(string json) => mMSAABlacklist = ConfigFunc.ReadSent<MSAABlacklist>(json) ?? mMSAABlacklist;
}
