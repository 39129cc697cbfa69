using GameFramework.Runtime.Kits.UIKit;

namespace Zanth.Common;

/// <summary>Keeps the player waiting for the server, and says so with a turning wheel. It goes when whoever opened it is done.</summary>
public sealed class CommonNetWaitPanel : UIPanel
{
    /// <summary>What nobody sees does not last: in seconds.</summary>
    const float LongestUnseen = 2;

    public SceneObject mask = null!;
    public Transform spinner = null!;

    /// <summary>Degrees a second.</summary>
    public float LoadSpeed = 90;

    protected override void OnInit(IUIData? uiData)
    {
        if (uiData is not WaitingData { LoadType: var type and not ENUM_LOADING_TYPE.loading_none })
            return;
        mask.SetActive(type == ENUM_LOADING_TYPE.loading_normal);
        spinner.Object.SetActive(type == ENUM_LOADING_TYPE.loading_normal);
        if (type == ENUM_LOADING_TYPE.loading_delay)
            Engine.Tweens.Call(LongestUnseen, CloseSelf, this, unscaled: true);
    }

    protected override void OnUpdate() => spinner.LocalAngles -= new Vector3(0, 0, LoadSpeed * Engine.Clock.UnscaledStep);
}
