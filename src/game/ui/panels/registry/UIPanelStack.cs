namespace GameFramework.Runtime.Kits.UIKit;

/// <summary>Panels that were closed to come back.</summary>
public sealed class UIPanelStack
{
    readonly Stack<PanelInfo> mUIStack = [];

    /// <summary>Closes the panel at once and remembers how it was opened.</summary>
    public void Push(IPanel? view, bool isDestroy)
    {
        if (!view.IsAlive() || view.State == PanelState.Closed || view.Info is not { } info)
            return;
        mUIStack.Push(info);
        if (isDestroy)
            UIKit.Table.Remove(view);
        view.Close(isDestroy, closeAction: false);
    }

    /// <param name="openPanel">Opens it; otherwise it is forgotten.</param>
    public void Pop(bool openPanel)
    {
        if (mUIStack.TryPop(out var info) && openPanel)
            UIKit.OpenPanel(info.GameObjName!, info.Level, info.AssetBundleName, info.UIData);
    }

    public void Clear() => mUIStack.Clear();
}
