namespace GameFramework.Runtime.Kits.UIKit;

/// <summary>The usual base of what panels are told.</summary>
public class UIPanelData : IUIData
{
    public UIPanel? mPanel;
}
