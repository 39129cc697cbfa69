namespace GameFramework.Runtime.Kits.UIKit;

/// <summary>A component whose object can be shown and hidden.</summary>
public abstract class BaseHostBehaviour : Component
{
    public virtual void Show()
    {
        Object.SetActive(true);
        Guard.Run(this, nameof(OnShow), static c => ((BaseHostBehaviour)c).OnShow());
    }

    protected virtual void OnShow() { }

    public virtual void Hide()
    {
        Guard.Run(this, nameof(OnHide), static c => ((BaseHostBehaviour)c).OnHide());
        Object.SetActive(false);
    }

    protected virtual void OnHide() { }

    protected override void OnDestroy()
    {
        if (!Engine.IsQuitting)
            OnBeforeDestroy();
    }

    /// <summary>Called when the component is destroyed, except while the game is quitting.</summary>
    protected virtual void OnBeforeDestroy() { }
}
