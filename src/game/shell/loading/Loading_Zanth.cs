namespace Zanth.Common;

/// <summary>The loading screen: the truck, and a bar that a wheel rolls along.</summary>
public sealed partial class Loading_Zanth : Component
{
    /// <summary>The kinds of loading, as the analytics name them.</summary>
    public const int Start = 1,
        Restart = 2;

    const float FadeSeconds = .3f;

    public CanvasGroup group = null!;
    public Slider ProgressSlider = null!;
    public Transform wheel = null!;
    public Text text = null!;

    /// <summary>Whether the loading coroutine has finished.</summary>
    [Runtime]
    public bool ResLoadFinished { get; set; }

    /// <summary>Whether the progress bar has shown its first part, which takes some frames whatever there is to load.</summary>
    public bool HasBegun { get; private set; }

    /// <summary>Whether the progress bar has reached its end.</summary>
    [Runtime]
    public bool LoadOver { get; set; }

    public void ShowLoading_Zanth(Action? callBack = null)
    {
        Object.SetActive(true);
        FadeTo(1, callBack);
    }

    public void CloseLoading_Zanth(Action? callback = null) =>
        FadeTo(
            0,
            () =>
            {
                Object.SetActive(false);
                callback?.Invoke();
            }
        );

    /// <summary>A restart can show the screen again while it still fades, and must not lose it to the end of that fade.</summary>
    void FadeTo(float alpha, Action? done)
    {
        Engine.Tweens.Kill(group);
        ValueTweens.Run(group, () => group.Alpha, v => group.Alpha = v, alpha, FadeSeconds).Unscaled().OnComplete(() => done?.Invoke());
    }

    public void ShowProgressSlider() => Run(LoadProgress());

    public void RestartShowProgressSlider() => Run(RestartLoadProgress());

    void Run(IEnumerator progress)
    {
        if (ResLoadFinished)
            return;
        text.Value = Localization_Zanth.GetString_Zanth("loading_text");
        StartRoutine(progress);
    }

    void Show(float progress)
    {
        ProgressSlider.Value = progress;
        wheel.LocalAngles = new(0, 0, -progress * 1080);
    }

    IEnumerator LoadProgress()
    {
        double begun = Begin();
        float progress = 0;
        for (; progress <= .2f; Show(progress += .02f))
        {
            Engine.NoteLoading();
            yield return null;
        }
        HasBegun = true;
        for (; !ResLoadFinished; Show(progress))
        {
            if (progress <= .6f)
                progress += .02f;
            yield return null;
        }
        while (!TruckAppUpdateManager.Instance.IsCheckAppUpdateCompleted)
        {
            if (progress <= .95f && (progress <= .6f || AdSdk_Zanth.Instance.IsSdkInit_Zanth()))
                Show(progress += .01f);
            yield return null;
        }
        Fill(Start, begun);
    }

    IEnumerator RestartLoadProgress()
    {
        LoadingStartReport(Restart);
        double begun = Begin();
        float progress = 0;
        for (; progress <= .2f; Show(progress += .02f))
            yield return null;
        for (; !ResLoadFinished; Show(progress))
        {
            if (progress <= .6f)
                progress += .02f;
            yield return null;
        }
        Fill(Restart, begun);
    }

    void Fill(int type, double begun) =>
        ValueTweens
            .Run(this, () => ProgressSlider.Value, Show, 1, .2f)
            .Unscaled()
            .OnComplete(() =>
            {
                LoadingEndReport(type, begun);
                LoadOver = true;
                Engine.NoteLoading();
            });

    double Begin()
    {
        Show(0);
        return Engine.Clock.Real;
    }

    public static void LoadingStartReport(int type) => new GameStartLoadingBeginTAEvent { loadType = type }.Track();

    /// <param name="startTime">In seconds of the monotonic clock.</param>
    public static void LoadingEndReport(int type, double startTime) =>
        new GameStartLoadingEndTAEvent { loadType = type, duration = (long)((Engine.Clock.Real - startTime) * 1000) }.Track();
}
