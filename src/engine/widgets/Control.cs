using System.Numerics;

namespace Pelvane;

/// <summary>What a player can press. It follows the pointer and looks pressed or disabled; what a press does is its heirs' matter.</summary>
public abstract class Control : Component, IPointerDown, IPointerUp, IPointerEnter, IPointerExit
{
    bool interactable = true,
        sunk;

    public bool Interactable
    {
        get => interactable;
        set
        {
            if (interactable == value)
                return;
            interactable = value;
            Show();
        }
    }
    public bool IsPressed { get; private set; }
    public bool IsHovered { get; private set; }

    /// <summary>The picture that changes with the state.</summary>
    public Image? Face { get; set; }
    public Sprite? PressedSprite { get; set; }
    public Sprite? DisabledSprite { get; set; }

    /// <summary>What stands on the face. It sinks with it, and takes the disabled colour.</summary>
    public RectTransform? Label { get; set; }
    public float Sink { get; set; }
    public Color? DisabledColor { get; set; }

    protected override void OnEnable() => Show();

    /// <summary>Nobody will tell a hidden control that the pointer has left.</summary>
    protected override void OnDisable()
    {
        IsPressed = IsHovered = false;
        Show();
    }

    public virtual void OnPointerDown(PointerEvent e)
    {
        IsPressed = true;
        Show();
    }

    public virtual void OnPointerUp(PointerEvent e)
    {
        IsPressed = false;
        Show();
    }

    public virtual void OnPointerEnter(PointerEvent e)
    {
        IsHovered = true;
        Show();
    }

    public virtual void OnPointerExit(PointerEvent e)
    {
        IsHovered = false;
        Show();
    }

    /// <summary>Being read or copied: nobody is to be told of its values.</summary>
    protected bool IsTemplate => Object.Scene.IsTemplates;

    /// <summary>Brings the looks in line with the state.</summary>
    protected virtual void Show()
    {
        bool down = interactable && IsPressed && IsHovered;
        if (Face.IsAlive())
            Face.SpriteOverride =
                down ? PressedSprite
                : interactable ? null
                : DisabledSprite;
        if (!Label.IsAlive())
            return;
        if (sunk != down)
        {
            sunk = down;
            Label.At += new Vector2(0, down ? -Sink : Sink);
        }
        if (DisabledColor != null)
            foreach (var g in Label.Object.GetAllInChildren<Graphic>(inactive: true))
                g.ColorOverride = interactable ? null : Disabled(g);
    }

    /// <summary>Pictures in their own colours grow pale, and see-through grounds vanish.</summary>
    Color? Disabled(Graphic g) =>
        g.Color.A < 1 ? Color.Clear
        : g is Image { Sprite: not null } && g.Color == Color.White ? Color.White.Fade(.4f)
        : DisabledColor;
}
