namespace GameFramework.Runtime.Kits.UIKit;

/// <summary>The base of a panel's custom opening and closing animation.</summary>
public abstract class PanelOpenCustom : Component
{
    public virtual void Open() { }

    /// <param name="closeEnd">Must be called when the animation ends; the panel stays until then.</param>
    public virtual void Close(Action closeEnd) { }
}
