namespace GameFramework.Runtime.Kits.UIKit;

/// <summary>The data that is passed to a panel when it opens.</summary>
public interface IUIData;

public enum PanelState
{
    Opening,
    Show,
    Hide,
    Closed,
}

/// <summary>The interface through which <see cref="UIManager"/> controls a panel.</summary>
public interface IPanel
{
    /// <summary>The panel's root transform. Its object's name identifies the panel.</summary>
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
