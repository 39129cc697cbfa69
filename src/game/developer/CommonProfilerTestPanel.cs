/*
 * Click handlers change the engine's settings or a scene object and then rewrite the labels from
 * the resulting state. Init refreshes the whole panel, and UpdateAA only the antialiasing labels.
 * The labels are read back from the engine, the scene or the user model, so the panel holds no
 * switch state that could drift. OnOpen runs Init at once and again after each scene change,
 * because the parts and the usable buttons depend on the scene.
 */
namespace Zanth;

/// <summary>
/// Lets a developer switch parts of the 3D scenes and of the rendering, to measure what each costs. Nothing that it sets is saved.
/// </summary>
public sealed partial class CommonProfilerTestPanel : UIPanel, ICanGetModel, ICanSendEvent
{
    /// <summary>
    /// The clock scale that the time button sets when the scale is 1. From any other scale the
    /// button returns to 1.
    /// </summary>
    const float FastSpeed = 3;

    /// <summary>These buttons are shown while what they switch is on the screen.</summary>
    public SceneObject BtnCar = null!,
        BtnHouse = null!,
        BtnGarage = null!,
        BtnContent = null!,
        BtnProcessing = null!,
        BtnFXAA = null!,
        BtnSMAA = null!,
        BtnTAA = null!,
        BtnMSAA = null!,
        BtnAAQuality = null!,
        BtnFrameLimit = null!,
        BtnSRPBatch = null!;

    /// <summary>
    /// Init and UpdateAA use these without a null check, so they must be assigned before the panel
    /// opens.
    /// </summary>
    public Text BtnCarTxt = null!,
        BtnHourseTxt = null!,
        BtnGarageTxt = null!,
        BtnContentTxt = null!,
        BtnProcessingTxt = null!,
        BtnFXAATxt = null!,
        BtnSMAATxt = null!,
        BtnTAATxt = null!,
        BtnMSAATxt = null!,
        BtnAAQualityTxt = null!,
        BtnFrameTxt = null!,
        BtnSRPBatchTxt = null!;

    public Slider SliderRenderScale = null!;
    public Text TxtRenderScale = null!;

    /// <summary>
    /// A root that is no longer alive counts as no hall, so the three properties below give null
    /// instead of parts of a dead scene.
    /// </summary>
    static TruckRoot? Hall => TruckManager.InstanceZanth.truckRoot is { } root && root.IsAlive() ? root : null;
    static SceneObject? CarObj => Hall?.CarEntity;
    static SceneObject? HouseObj => Hall?.truckHouseRoot;
    static SceneObject? HouseOutsideObj => Hall?.warehouseOutSideRoot;

    /// <summary>The player's choice between 60 and 30 frames a second.</summary>
    bool IsFrameRateHigh
    {
        get => this.GetModel<UserModel>().userData.userSetData[SetType.FrameRate];
        set => this.GetModel<UserModel>().userData.userSetData[SetType.FrameRate] = value;
    }

    protected override void OnOpen(IUIData? uiData)
    {
        base.OnOpen(uiData);
        InputField.Value = LastCode;
        Hear<Scene.SceneChangeCompleteEvent>(_ => Init());
        Init();
    }

    void Init()
    {
        bool is3D = Engine.Scenes.Active.Name is SceneRes.Truck or SceneRes.Race or SceneRes.TruckDisplay;
        ShowSwitch(BtnCar, BtnCarTxt, "Car", CarObj);
        ShowSwitch(BtnHouse, BtnHourseTxt, "House", HouseObj);
        ShowSwitch(BtnGarage, BtnGarageTxt, "Garage", TransformList.Instance?.garage);
        ShowSwitch(BtnContent, BtnContentTxt, "Content", TransformList.Instance?.content);
        // BtnSRPBatch is not in this list, so its visibility does not depend on the scene.
        foreach (var button in new[] { BtnProcessing, BtnFXAA, BtnSMAA, BtnTAA, BtnMSAA, BtnAAQuality, BtnFrameLimit })
            button.SetActive(is3D);
        BtnProcessingTxt.Value = $"Processing({OnOrOff(Engine.Quality.PostProcessing)})";
        BtnSRPBatchTxt.Value = $"SRPBatch({OnOrOff(Engine.Quality.BatchesMaterials)})";
        UpdateAA();
        // The label names the limit, which is the reverse of the setting: 60 frames read as "off"
        // and 30 as "on".
        BtnFrameTxt.Value = $"FrameLimit({OnOrOff(!IsFrameRateHigh)})";
        SliderRenderScale.Value = Engine.Quality.RenderScale;
        ShowRenderScale();
    }

    /// <summary>
    /// The mode is a single value, so at most one of the three modes reads "on", and with None all
    /// three read "off".
    /// </summary>
    void UpdateAA()
    {
        var mode = Engine.Quality.Antialiasing;
        BtnFXAATxt.Value = $"FXAA({OnOrOff(mode == AntialiasingMode.FXAA)})";
        BtnSMAATxt.Value = $"SMAA({OnOrOff(mode == AntialiasingMode.SMAA)})";
        BtnTAATxt.Value = $"TAA({OnOrOff(mode == AntialiasingMode.TAA)})";
        BtnAAQualityTxt.Value = $"AAQuality({Engine.Quality.AntialiasingQuality})";
        BtnMSAATxt.Value = $"MSAA({Engine.Quality.Samples})";
    }

    /// <summary>Labels the button of a part of the scene, and hides it while the part would not be seen in any case.</summary>
    static void ShowSwitch(SceneObject button, Text label, string name, SceneObject? part)
    {
        // The parent is tested, not the part itself. A part that was switched off here must keep
        // its button, or it could not be switched on again. A living part is expected to have a
        // parent.
        bool isOnStage = part.IsAlive() && part.Transform.Parent!.Object.ActiveInHierarchy;
        button.SetActive(isOnStage);
        if (isOnStage)
            label.Value = $"{name}({OnOrOff(part!.ActiveSelf)})";
    }

    /// <summary>Returns the value after this one, or the first after the last.</summary>
    static T Next<T>(T value)
        where T : struct, Enum
    {
        // The remainder wraps the index: with three values, the last gives (2 + 1) % 3 = 0. A
        // value that the enum does not define has index -1 and so also leads to the first.
        var all = Enum.GetValues<T>();
        return all[(Array.IndexOf(all, value) + 1) % all.Length];
    }

    static string OnOrOff(bool isOn) => isOn ? "on" : "off";

    /// <summary>
    /// A missing or dead part is left alone, but the refresh still runs and hides its button.
    /// </summary>
    void Switch(SceneObject? part)
    {
        if (part.IsAlive())
            part.SetActive(!part.ActiveSelf);
        Init();
    }

    // ---- parts of the scene ----

    public void ClickCar() => Switch(CarObj);

    public void ClickHouse() => Switch(HouseObj);

    public void ClickGarage() => Switch(TransformList.Instance?.garage);

    public void ClickContent() => Switch(TransformList.Instance?.content);

    // ---- rendering ----

    public void OnClickTimeScale() => Engine.Clock.Scale = Engine.Clock.Scale == 1 ? FastSpeed : 1;

    public void ClickProcessing()
    {
        Engine.Quality.PostProcessing = !Engine.Quality.PostProcessing;
        Init();
    }

    public void ClickSRPBatch()
    {
        Engine.Quality.BatchesMaterials = !Engine.Quality.BatchesMaterials;
        Init();
    }

    public void ClickFrameLimit()
    {
        // The choice is flipped first, because the frame rate is derived from the new value: from
        // 60 it goes to 30.
        IsFrameRateHigh = !IsFrameRateHigh;
        Engine.Quality.FrameRate = IsFrameRateHigh ? 60 : 30;
        Init();
    }

    public void OnRenderScaleValueChange(float value)
    {
        Engine.Quality.RenderScale = value;
        // Only the text is refreshed. Init would also write the slider's value while the slider is
        // being moved.
        ShowRenderScale();
    }

    /// <summary>
    /// The invariant culture keeps the decimal point in every language. At most two decimals are
    /// shown, so .666 gives 0.67 and 1 gives just 1.
    /// </summary>
    void ShowRenderScale() => TxtRenderScale.Value = FormattableString.Invariant($"RenderScale({Engine.Quality.RenderScale:0.##})");

    /// <summary>Doubles the samples of each pixel, up to the renderer's four, and then begins again with one.</summary>
    public void OnClickMSAA()
    {
        int next = Engine.Quality.Samples < 4 ? Engine.Quality.Samples * 2 : 1;
        // The supported count is logged beside the requested one, and the label is then read back
        // from the engine instead of assuming that the request was met.
        Log.Info($"MSAA {next}, supported {GameQuality.InstanceZanth.GetSupportedMSAASampleCount(next)}");
        GameQuality.InstanceZanth.SetMSAASampleCount(next);
        UpdateAA();
    }

    public void OnClickFXAA() => SwitchAntialiasing(AntialiasingMode.FXAA);

    public void OnClickSMAA() => SwitchAntialiasing(AntialiasingMode.SMAA);

    public void OnClickTAA() => SwitchAntialiasing(AntialiasingMode.TAA);

    void SwitchAntialiasing(AntialiasingMode mode)
    {
        // Pressing the active mode turns antialiasing off, and any other mode replaces it. With
        // TAA on, FXAA gives FXAA, and a second press gives None.
        Engine.Quality.Antialiasing = Engine.Quality.Antialiasing == mode ? AntialiasingMode.None : mode;
        UpdateAA();
    }

    /// <summary>Steps the quality of the three modes above. That of MSAA is its number of samples.</summary>
    public void OnClickMSAAQuality()
    {
        Engine.Quality.AntialiasingQuality = Next(Engine.Quality.AntialiasingQuality);
        UpdateAA();
    }

    public void OnClickClose() => CloseSelf();
}
