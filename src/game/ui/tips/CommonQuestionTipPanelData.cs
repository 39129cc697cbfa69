/// <summary>The button colours. The button sprites are named after these values.</summary>
public enum BtnStyle
{
    blue,
    small_blue,
    gray,
    red,
    green,
    small_green,
    yellow,
}

/// <summary>
/// The content of a question tip. A button without an action is hidden, closing counts as no, and an empty title gets the default one.
/// "No" is not red unless its caller says so: red is for what is lost, and a question that is declined costs nothing.
/// </summary>
public sealed class CommonQuestionTipPanelData(
    Action? yesAction = null,
    Action? noAction = null,
    string des = "",
    string title = "",
    BtnStyle btnYes_style = BtnStyle.green,
    BtnStyle btnNo_style = BtnStyle.blue,
    string textYesKey = "",
    string textNoKey = "",
    bool isShowCloseBtn = true
) : UIPanelData
{
    public Action? yesAction = yesAction,
        noAction = noAction;
    public string des = des,
        title = title;
    public BtnStyle btnYes_style = btnYes_style,
        btnNo_style = btnNo_style;
    public string textYesKey = textYesKey,
        textNoKey = textNoKey;
    public bool isShowCloseBtn = isShowCloseBtn;

    /// <summary>Whether it may open at any moment, without anything that the player has done.</summary>
    public bool ComesByItself { get; init; }

    /// <summary>Whether the player has answered. A change of scene or another question ends the panel without an answer.</summary>
    public bool IsAnswered { get; private set; }

    public void Answer(bool yes)
    {
        IsAnswered = true;
        (yes ? yesAction : noAction)?.Invoke();
    }
}
