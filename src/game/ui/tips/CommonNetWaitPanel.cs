namespace Zanth.Common;

/// <summary>Blocks input and shows a spinner while a request is running. Whoever opened it closes it.</summary>
public sealed class CommonNetWaitPanel : UIPanel
{
    /// <summary>The seconds after which an invisible wait panel closes itself.</summary>
    const float InvisibleTimeoutSeconds = 2;

    /// <summary>Most answers come sooner. The window would flash dark if the mask showed at once.</summary>
    const float UnseenSeconds = .4f,
        FadeSeconds = .2f;

    ENUM_LOADING_TYPE loadingType = ENUM_LOADING_TYPE.loading_none;

    public SceneObject mask = null!;
    public Transform spinner = null!;
    public CanvasGroup view = null!;

    /// <summary>The spinner's speed in degrees per second.</summary>
    public float LoadSpeed = 90;

    protected override void OnInit(IUIData? uiData)
    {
        if (uiData is not WaitingData { LoadType: var type and not ENUM_LOADING_TYPE.loading_none })
            return;
        loadingType = type;
        mask.SetActive(type == ENUM_LOADING_TYPE.loading_normal);
        spinner.Object.SetActive(type == ENUM_LOADING_TYPE.loading_normal);
        view.Alpha = 0;
        view.FadeTo(1, FadeSeconds).Delay(UnseenSeconds).Unscaled();
        if (type == ENUM_LOADING_TYPE.loading_delay)
            Engine.Tweens.Call(InvisibleTimeoutSeconds, CloseSelf, this, unscaled: true);
    }

    public ENUM_LOADING_TYPE GetLoadingType() => loadingType;

    protected override void OnUpdate() => spinner.LocalAngles -= new Vector3(0, 0, LoadSpeed * Engine.Clock.UnscaledStep);
}
