namespace GameFramework.Runtime.Kits.UIKit;

/// <summary>What a panel is told when it opens.</summary>
public interface IUIData;

public enum PanelState
{
    Opening,
    Show,
    Hide,
    Closed,
}

/// <summary>What the manager needs of a panel.</summary>
public interface IPanel
{
    /// <summary>Its object's name is the panel's name.</summary>
    Transform Transform { get; }
    IPanelLoader? Loader { get; set; }
    PanelInfo? Info { get; set; }
    PanelState State { get; set; }

    void Init(IUIData? uiData);
    void Open(IUIData? uiData);
    void Show();
    void Hide();
    void Close(bool destroyed, bool closeAction);
}
