using GameFramework.Runtime.Kits.UIKit;

namespace Zanth.Common;

/// <summary>What limits a journey level, and how the level ends.</summary>
public interface IPushMapLimitTask
{
    void ShowSuccessPanel();
}

public sealed class NoPushMapLimitTaskZanth : IPushMapLimitTask
{
    public void ShowSuccessPanel() => UIKit.OpenPanel(UICfg.GameNewResultPanel, uiData: new GameResultPanelData { isWin = true });
}
