namespace GameFramework.Runtime.Kits.UIKit;

/// <summary>A panel's own way to come and go.</summary>
public abstract class PanelOpenCustom : Component
{
    public virtual void Open() { }

    /// <param name="closeEnd">To be called at the end of the animation: the panel stays until then.</param>
    public virtual void Close(Action closeEnd) { }
}
