namespace Pelvane;

/// <summary>A checkbox, or a radio button when it has a <see cref="Group"/>.</summary>
public class Toggle : Control, IPointerClick
{
    bool on;
    ToggleGroup? group;

    public bool IsOn
    {
        get => on;
        set
        {
            if (on == value)
                return;
            on = value;
            if (IsTemplate)
                return;
            Show();
            if (on)
                Group?.TurnOffOthers(this);
            Changed.Raise(on);
        }
    }

    public ToggleGroup? Group
    {
        get => group.IsAlive() ? group : null;
        set
        {
            if (IsActive)
                Group?.Leave(this);
            group = value;
            if (IsActive)
                Group?.Join(this);
        }
    }

    /// <summary>The object that is active only while the toggle is on.</summary>
    public SceneObject? Mark { get; set; }

    /// <summary>The object that is active only while the toggle is off.</summary>
    public SceneObject? Blank { get; set; }

    public Signal<bool> Changed { get; } = new();

    protected override void OnEnable()
    {
        base.OnEnable();
        Group?.Join(this);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        Group?.Leave(this);
    }

    /// <summary>Whether a click does nothing, because one of the group has to stay on.</summary>
    bool IsFixed => on && Group is { AllowsNone: false };

    public override PointerCursor CursorAt(PointerEvent mouse) => IsFixed ? PointerCursor.Arrow : base.CursorAt(mouse);

    public virtual void OnPointerClick(PointerEvent e)
    {
        if (Interactable && !IsFixed)
            IsOn = !on;
    }

    protected override void Show()
    {
        base.Show();
        if (Mark.IsAlive())
            Mark.SetActive(on);
        if (Blank.IsAlive())
            Blank.SetActive(!on);
    }
}
