namespace Pelvane;

/// <summary>A drop-down list of text options. Escape or a press elsewhere closes it.</summary>
public class DropDown : Control, IPointerClick, IKeyboardTarget
{
    int value;
    readonly List<SceneObject> rows = [];

    /// <summary>The text that shows the selected option.</summary>
    public Text Caption = null!;

    /// <summary>The popup list. It must be a descendant, so that a press inside it does not close it.</summary>
    public SceneObject List = null!;

    /// <summary>The row that is cloned for each option. It must contain a text.</summary>
    public Toggle Row = null!;

    public List<string> Options { get; set; } = [];
    public Signal<int> Changed { get; } = new();

    public int Value
    {
        get => value;
        set
        {
            if (!IsTemplate)
                value = Math.Clamp(value, 0, Math.Max(0, Options.Count - 1));
            if (this.value == value)
                return;
            this.value = value;
            if (IsTemplate)
                return;
            Refresh();
            Changed.Raise(value);
        }
    }

    /// <summary>Updates the caption. Call it after changing <see cref="Options"/>.</summary>
    public void Refresh()
    {
        if (Caption.IsAlive())
            Caption.Value = value < Options.Count ? Options[value] : "";
    }

    protected override void OnCreate()
    {
        Row.Object.SetActive(false);
        List.SetActive(false);
        Refresh();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        Close();
    }

    public bool IsOpen => Engine.Input.Selected == this;

    public void OnPointerClick(PointerEvent e)
    {
        if (IsOpen)
            Close();
        else if (Interactable)
            Engine.Input.Selected = this;
    }

    public void Close()
    {
        if (IsOpen)
            Engine.Input.Selected = null;
    }

    void ISelectionListener.OnSelect(bool selected)
    {
        if (List.IsAlive())
            List.SetActive(selected);
        foreach (var row in rows)
            row.Destroy();
        rows.Clear();
        for (int i = 0; selected && i < Options.Count; i++)
            AddRow(i);
    }

    void AddRow(int index)
    {
        var row = Row.Instantiate(Row.Transform.Parent);
        row.Object.GetInChildren<Text>(inactive: true)!.Value = Options[index];
        row.IsOn = index == value;
        row.Changed.Add(_ =>
        {
            Value = index;
            Close();
        });
        row.Object.SetActive(true);
        rows.Add(row.Object);
    }

    Rect? IKeyboardTarget.Caret => null;

    void IKeyboardTarget.OnText(string text) { }

    void IKeyboardTarget.OnComposing(string text) { }

    void IKeyboardTarget.OnKey(KeyPress key)
    {
        if (key.Key is Key.Enter or Key.Escape)
            Close();
    }
}
