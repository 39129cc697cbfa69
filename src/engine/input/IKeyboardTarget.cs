namespace Pelvane;

public interface ISelectionListener
{
    void OnSelect(bool selected);
}

/// <summary>Gets what is typed while it is the selected one.</summary>
public interface IKeyboardTarget : ISelectionListener
{
    /// <summary>Where the caret stands on the screen: the system's typing help opens beside it. None: keys, but no text.</summary>
    Rect? Caret { get; }
    void OnText(string text);
    void OnComposing(string text);
    void OnKey(KeyPress key);
}
