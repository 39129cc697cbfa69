namespace Pelvane;

public interface ISelectionListener
{
    void OnSelect(bool selected);
}

/// <summary>Receives keys and text input while it has the keyboard focus.</summary>
public interface IKeyboardTarget : ISelectionListener
{
    /// <summary>The caret's rectangle on the screen, where the input method (IME) opens. Null asks for keys without text input.</summary>
    Rect? Caret { get; }
    void OnText(string text);
    void OnComposing(string text);
    void OnKey(KeyPress key);
}
