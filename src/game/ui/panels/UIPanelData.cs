namespace GameFramework.Runtime.Kits.UIKit;

/// <summary>The usual base class of the data passed to panels.</summary>
public class UIPanelData : IUIData
{
    public UIPanel? mPanel;
}
