namespace Zanth.Common;

/// <summary>A magnifier that the player drags over a picture, or moves with the arrow keys. After a few idle seconds a hand shows how.</summary>
public sealed class StripMagnifier : Component, IPointerDown, IDrag, IPointerUp
{
    const float HandTipDelaySeconds = 3;

    /// <summary>The way that one press of an arrow key moves it.</summary>
    const float KeyStep = 40;

    public Image img_frame = null!;
    public ClipPlayer hand = null!;

    /// <summary>The way of the hand, which is mirrored for a magnifier at the left, because the hand would leave the picture there.</summary>
    public Transform handWay = null!;

    /// <summary>Receives the position in the picture at which the pointer wants the magnifier.</summary>
    internal Action<Vector2>? Dragged;

    Vector2 offset;

    RectTransform Picture => (RectTransform)Transform.Parent!;

    protected override void OnEnable()
    {
        // The table's hit boxes lie in front of the background and would take every press.
        Engine.Input.Hits.ShapesTakeHits = false;
        Engine.Input.IsKeyInUse = Moves;
        Engine.Input.KeyDown += OnKey;
        StartRoutine(CountDownToHandTip());
    }

    protected override void OnDisable()
    {
        Engine.Input.Hits.ShapesTakeHits = true;
        Engine.Input.IsKeyInUse = null;
        Engine.Input.KeyDown -= OnKey;
    }

    bool Moves(KeyPress key) => key.Direction != default && ScreenPlace.PointOn(Object, out _) != null;

    void OnKey(KeyPress key)
    {
        if (!Moves(key))
            return;
        StopRoutines();
        HideHand();
        Dragged?.Invoke(Rect.At + key.Direction * KeyStep);
    }

    public void OnPointerDown(PointerEvent e)
    {
        offset = Rect.At - e.In(Picture);
        StopRoutines();
        HideHand();
    }

    public void OnDrag(PointerEvent e) => Dragged?.Invoke(e.In(Picture) + offset);

    public void OnPointerUp(PointerEvent e)
    {
        if (IsActive)
            StartRoutine(CountDownToHandTip());
    }

    void HideHand()
    {
        hand.Stop();
        hand.Play("strip_hand_stop");
    }

    IEnumerator CountDownToHandTip()
    {
        HideHand();
        yield return Wait.Seconds(HandTipDelaySeconds);
        handWay.LocalScale = new(Rect.At.X < 0 ? -1 : 1, 1, 1);
        hand.Play("strip_hand_move");
    }
}
