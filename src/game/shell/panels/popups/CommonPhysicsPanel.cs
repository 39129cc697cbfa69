using GameFramework.Runtime.Kits.UIKit;

namespace Zanth;

/// <summary>Watches the back key: the uppermost panel that answers it goes; with none, the player is asked whether to leave the game.</summary>
public sealed class CommonPhysicsPanel : Component
{
    protected override void OnEnable() => Engine.Input.Back += OnBack;

    protected override void OnDisable() => Engine.Input.Back -= OnBack;

    static void OnBack()
    {
        if (UIRoot.Instance.GetCurBlockClickCount() > 0 || UIKit.IsOpen(UICfg.CommonNetWaitPanel))
            return;
        if (IBackKeyHandler.ActiveHandlers.MaxBy(static panel => ((int)panel.Info!.Level, panel.Transform.Index)) is IBackKeyHandler top)
            top.OnBackKey();
        else
            UIKit.OpenPanel(UICfg.CommonQuitGameTipPanel, UILevel.Privacy);
    }
}
