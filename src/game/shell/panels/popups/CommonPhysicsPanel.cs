namespace Zanth;

/// <summary>
/// Sends the back key to the topmost panel that handles it. Without such a panel, it asks whether to leave the race or to quit the game.
/// </summary>
public sealed class CommonPhysicsPanel : Component
{
    protected override void OnEnable() => Engine.Input.Back += OnBack;

    protected override void OnDisable() => Engine.Input.Back -= OnBack;

    static void OnBack()
    {
        if (UIRoot.Instance.GetCurBlockClickCount() > 0 || UIKit.IsOpen(UICfg.CommonNetWaitPanel))
            return;
        if (!BackKey.Send() && RaceSimulator.Instance?.AskWhetherToGoOn() != true)
            UIKit.OpenPanel(UICfg.CommonQuitGameTipPanel, UILevel.Privacy);
    }
}
