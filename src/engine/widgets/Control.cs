using System.Numerics;

namespace Pelvane;

/// <summary>
/// The base class of interactive widgets. It tracks hover and press and shows the pressed and disabled looks; subclasses add the action.
/// </summary>
public abstract class Control : Component, IPointerDown, IPointerUp, IPointerEnter, IPointerExit, ICursorTarget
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

    /// <summary>The image whose sprite shows the control's state.</summary>
    public Image? Face { get; set; }
    public Sprite? PressedSprite { get; set; }
    public Sprite? DisabledSprite { get; set; }

    /// <summary>The content on the face. It moves down by <see cref="Sink"/> while pressed and takes the disabled colour.</summary>
    public RectTransform? Label { get; set; }
    public float Sink { get; set; }
    public Color? DisabledColor { get; set; }

    protected override void OnEnable() => Show();

    /// <summary>Whether it is what the player has chosen, so that a click changes nothing. Enter then presses the panel's own button.</summary>
    [Runtime]
    public bool IsChosen { get; set; }

    /// <summary>Whether a click also does something while the control is off, such as telling what is missing.</summary>
    [Runtime]
    public bool AnswersWhenOff { get; set; }

    public virtual PointerCursor CursorAt(PointerEvent mouse) =>
        (interactable || AnswersWhenOff) && !IsChosen ? PointerCursor.Hand : PointerCursor.Arrow;

    /// <summary>Resets the state, because a disabled component receives no pointer-up or exit event.</summary>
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

    /// <summary>Whether the control is part of a template or still being cloned. It must not raise events then.</summary>
    protected bool IsTemplate => Object.Scene.IsTemplates;

    /// <summary>Updates the visuals to match the state.</summary>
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

    /// <summary>Returns a graphic's disabled colour. Untinted sprites fade, and translucent backgrounds vanish.</summary>
    Color? Disabled(Graphic g) =>
        g.Color.A < 1 ? Color.Clear
        : g is Image { Sprite: not null } && g.Color == Color.White ? Color.White.Fade(.4f)
        : DisabledColor;
}
