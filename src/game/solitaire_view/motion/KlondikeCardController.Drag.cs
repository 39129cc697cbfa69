using Tovak.Framework.Audio;
using Zanth.Common;

namespace Zanth;

// The run follows the finger a little late, and leans into quick turns.

partial class KlondikeCardController
{
    const float FollowRate = 30,
        LeanRate = 10,
        LeanFrom = .2f,
        Lean = 15,
        LeanSnap = .1f;

    /// <summary>The card under the finger, then those that lie on it.</summary>
    readonly List<GameCard> mDragGroup = [];

    /// <summary>Grabbed while its pile was still in motion: it comes along as soon as that rests.</summary>
    (GameCard card, Vector2 touchPos)? waiting;

    /// <summary>From the card to where it was grabbed.</summary>
    Vector2 offset;
    float spacing,
        lean;

    GameCard? DragCard => mDragGroup is [var first, ..] ? first : null;

    /// <param name="touchPos">Where on the screen the card was pressed.</param>
    public void OnCardBeginDrag(GameCard card, Vector2 touchPos)
    {
        if (DragCard != null)
            return;
        waiting = (card, touchPos);
        var pile = Views.GetPileData(card.CurBelongPileType);
        if (card.IsMoving || pile.upCards.Exists(static other => other.IsMoving || other.IsShaking))
            return;
        waiting = null;
        GameDataRecordController.Instance.StartCountingGameDuration();
        int index = IndexAmongUp(card);
        if (index < 0 || Camera.Main is not { } eye || !card.CurBelongPileType.IsTable() && card != pile.upCards[^1])
            return;

        offset = Flat(eye.FromScreen(new(touchPos, 0))) - Flat(card.Transform.Position);
        lean = 0;
        if (card.CurBelongPileType.IsTable())
        {
            spacing = GameCardPosFunc.instance.GetFrontCardVerticalSpace(card.CurBelongPileType);
            mDragGroup.AddRange(pile.upCards.Skip(pile.upCards.IndexOf(card)));
        }
        else
            mDragGroup.Add(card);
        for (int i = 0; i < mDragGroup.Count; i++)
        {
            mDragGroup[i].SetColliderEnable(i == 0); // only the one that is held looks for a place
            mDragGroup[i].Transform.SetParent(lowLayer);
        }
    }

    /// <summary>In the world; null when nobody touches the screen.</summary>
    public static Vector2? GetTouchPos() =>
        Engine.Input.Touch is var touch && touch != Input.NoTouch && Camera.Main is { } eye ? Flat(eye.FromScreen(new(touch, 0))) : null;

    static Vector2 Flat(Vector3 place) => new(place.X, place.Y);

    /// <summary>Once a frame.</summary>
    internal void OnDraggingCards()
    {
        if (waiting is var (card, touchPos))
            OnCardBeginDrag(card, touchPos);
        if (DragCard is not { } held)
            return;
        mKlondikeLogicalController.klondikeHintController.ResetLoopCheckAutoHint(false);
        if (GetTouchPos() is not { } touch)
            return;

        float follow = Math.Clamp(Engine.Clock.Step * FollowRate, 0, 1);
        var target = touch - offset;
        var place = Vector2.Lerp(Flat(held.Transform.Position), target, follow);
        LeanTo(target.X - place.X);
        for (int i = 0; i < mDragGroup.Count; i++)
        {
            var one = mDragGroup[i].Transform;
            if (i > 0)
                place.Y = float.Lerp(one.Position.Y, place.Y - spacing, follow);
            one.Position = new(place, 0);
            one.LocalAngles = new(0, 0, lean);
        }
    }

    /// <param name="lag">How far the card is behind the finger.</param>
    void LeanTo(float lag)
    {
        float target =
            lag > LeanFrom ? -Lean
            : lag < -LeanFrom ? Lean
            : 0;
        lean = float.Lerp(lean, target, Math.Min(1, Engine.Clock.Step * LeanRate));
        if (MathF.Abs(lean - target) < LeanSnap)
            lean = target;
    }

    // ---- the end ----

    /// <summary>Back to where the run came from.</summary>
    void RecoverDraggingCards()
    {
        if (DragCard is not { } held)
            return;
        mKlondikeLogicalController.StartCoolDownOperation(200);
        ClearDragData();
        AudioKit.PlaySound(AudioRes.GAME_OPEN_CARD);
        Views.RefreshTargetPileCardPosAndLayer(held.CurBelongPileType, needSound: false, tweenTime: .2f);
    }

    /// <summary>The run lies straight again, and can be touched. It stays where it is.</summary>
    void ClearDragData()
    {
        waiting = null;
        foreach (var card in mDragGroup)
        {
            card.Transform.LocalRotation = Quaternion.Identity;
            card.SetColliderEnable(true);
        }
        mDragGroup.Clear();
    }
}
