namespace GameFramework.Runtime.Kits.UIKit;

/// <summary>The back stack: panels that were closed so that they can be reopened later.</summary>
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

    /// <param name="openPanel">Whether to reopen the popped panel; otherwise it is discarded.</param>
    public void Pop(bool openPanel)
    {
        if (mUIStack.TryPop(out var info) && openPanel)
            UIKit.OpenPanel(info.GameObjName!, info.Level, info.AssetBundleName, info.UIData);
    }

    public void Clear() => mUIStack.Clear();
}
