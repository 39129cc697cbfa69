namespace Zanth;

/// <summary>The view of one card: its data and a scene object made from the card template.</summary>
public sealed partial class GameCard : ICanGetModel, ICanSendEvent
{
    /// <summary>The scale of a card at rest.</summary>
    public static readonly Vector3 CardDefaultScale = new(.655f, .655f, 1);

    /// <summary>The view's own copy of the card's data, so that animations never change the running game.</summary>
    CardData mCardData = null!;
    SpriteRenderer img_face = null!,
        img_half_face = null!,
        img_num = null!,
        img_largerNum = null!,
        img_suit = null!,
        img_bigSuit = null!,
        img_token = null!,
        img_tokenGround = null!,
        img_taskLabel = null!,
        img_back = null!;
    SortingGroup sortingGroup = null!;
    CardShadow shadow = null!;

    /// <summary>Creates the view of a card of the running deal on a pooled scene object.</summary>
    public GameCard(CardData cardData)
        : this(KlondikeObjController.GetOneGameCardView(cardData.cardId))
    {
        SetGameCardData(cardData);
        BindCardComponentAndRefreshShow();
        ListenToPointer();
    }

    /// <summary>
    /// Wraps a scene object of the caller's own. The caller then sets the data and calls <see cref="BindCardComponentAndRefreshShow"/>.
    /// </summary>
    /// <param name="cardView">An instance of <see cref="CardTemplate"/>.</param>
    public GameCard(SceneObject cardView) => CardView = cardView;

    public void SetGameCardData(CardData cardData) => mCardData = cardData;

    public CardData GetCardData() => mCardData;

    public void BindCardComponentAndRefreshShow()
    {
        BindCardComponent();
        RefreshShow();
    }

    /// <summary>Finds the parts of the card template.</summary>
    public void BindCardComponent()
    {
        ctn_view = CardView.Transform.Find(nameof(ctn_view))!;
        img_face = Part(ctn_view, nameof(img_face));
        img_back = Part(ctn_view, nameof(img_back));
        var face = img_face.Transform;
        img_half_face = Part(face, nameof(img_half_face));
        img_num = Part(face, nameof(img_num));
        img_largerNum = Part(face, nameof(img_largerNum));
        img_suit = Part(face, nameof(img_suit));
        img_bigSuit = Part(face, nameof(img_bigSuit));
        img_token = Part(face, nameof(img_token));
        img_tokenGround = Part(face, nameof(img_tokenGround));
        img_taskLabel = Part(face, nameof(img_taskLabel));
        sortingGroup = CardView.Get<SortingGroup>()!;
        Collider = CardView.Get<HitBox>()!;
        shadow = ctn_view.Object.GetInChildren<CardShadow>(inactive: true)!;
        foreach (var graphic in ctn_view.Object.GetAllInChildren<WorldGraphic>(inactive: true))
            graphic.Material = GameCardFunc.instance.SharpMaterial;
    }

    public const string CardTemplate = "card/prefab/GameCard.prefab";

    static SpriteRenderer Part(Transform parent, string name) => parent.Find(name)!.Object.Get<SpriteRenderer>()!;

    public SceneObject CardView { get; }

    /// <summary>The parent of all the card's sprites. Shakes, flips and hops animate this transform.</summary>
    public Transform ctn_view { get; private set; } = null!;
    public Transform Transform => CardView.Transform;
    public HitBox Collider { get; private set; } = null!;
    public int CardIndexId => mCardData.cardIndexId;

    /// <summary>The pile that the card lies on or is moving to.</summary>
    public PilesType CurBelongPileType { get; set; }

    public void SetSortingGroupIndex(int order)
    {
        ownOrder = order;
        sortingGroup.Order = Math.Max(order, LeastOrder);
    }

    int ownOrder;

    /// <summary>Keeps the card above whatever has a lower order, wherever it is put meanwhile.</summary>
    public int LeastOrder
    {
        get;
        set
        {
            field = value;
            SetSortingGroupIndex(ownOrder);
        }
    }

    public int SortingOrder => sortingGroup.Order;

    /// <summary>Enables the card's hit box. Without it the card cannot be tapped, dragged or dropped onto.</summary>
    public void SetColliderEnable(bool enabled) => Collider.Enabled = enabled;

    /// <summary>
    /// When the game has taken away by itself what lay on the card, and where that lay on the screen. A press there right after that was meant for
    /// the other one.
    /// </summary>
    public (float Time, Rect Place) Uncovered { get; set; } = (float.NegativeInfinity, default);

    // ---- animation state ----

    public bool IsMoving { get; private set; }

    /// <summary>The local position at which a moving card will land. It may change on the way.</summary>
    public Vector3 Destination { get; set; }

    /// <summary>The local position at which the card lies, or will lie when it has landed.</summary>
    public Vector3 Rest => IsMoving ? Destination : Transform.LocalPosition;

    public void StartMove(Vector3 destination)
    {
        IsMoving = true;
        Destination = destination;
        SendHitBoxAhead();
    }

    /// <summary>A flying card can be taken and covered where it will lie, because a quick player doesn't wait until it has landed.</summary>
    public void SendHitBoxAhead()
    {
        var way =
            Vector3.Transform(Destination - Transform.LocalPosition, Quaternion.Conjugate(Transform.LocalRotation)) / Transform.LocalScale;
        Collider.Offset = new(way.X, way.Y);
    }

    /// <summary>Flies to the destination. <see cref="StartMove"/> comes first.</summary>
    public Tween Fly(float seconds)
    {
        Vector3 start = default;
        return ValueTweens.Run(
            Transform,
            () =>
            {
                start = Transform.LocalPosition;
                return 0f;
            },
            part =>
            {
                Transform.LocalPosition = Vector3.Lerp(start, Destination, part);
                SendHitBoxAhead();
            },
            1,
            seconds
        );
    }

    public void EndMove()
    {
        IsMoving = false;
        Collider.Offset = default;
    }

    public Tween? ShakeTween { get; set; }
    public bool IsShaking => ShakeTween is { IsPlaying: true };

    /// <summary>Lifts the card off the felt, which enlarges its shadow.</summary>
    public bool IsLifted
    {
        set => shadow.IsLifted = value;
    }

    public bool IsShadowCovered
    {
        set => shadow.IsCovered = value;
    }

    /// <summary>Whether the card is hopping. A hopping card is drawn even when others cover it.</summary>
    public bool IsHopping { get; set; }

    /// <summary>Whether a hint's ghost stands in for the card, which is hidden meanwhile.</summary>
    public bool IsReplaced { get; set; }

    /// <summary>Whether the card is still in play. Once the table is cleared, its pooled object may serve another deal.</summary>
    public bool IsOnTable { get; private set; } = true;

    /// <summary>Returns the view to its pool when the table is cleared. A shake, hop or flip must not stay in it.</summary>
    public void OnRecycled()
    {
        IsOnTable = false;
        ShakeTween?.Kill();
        turning?.Kill();
        LieStill();
        KlondikeObjController.CacheOneGameCardView(CardView);
    }

    /// <summary>Ends the traces of a shake, hop or flip.</summary>
    void LieStill()
    {
        ctn_view.LocalPosition = Vector3.Zero;
        ctn_view.LocalScale = Vector3.One;
    }

    /// <summary>Creates a copy of the card's view at the same position, without a hit box. A moving card is copied as it will lie.</summary>
    public SceneObject Copy(Transform parent)
    {
        var copy = CardView.Instantiate(parent, keepWorld: true);
        copy.Get<HitBox>()!.Enabled = false;
        copy.SetActive(true);
        var card = new GameCard(copy);
        card.BindCardComponent();
        card.LieStill();
        card.ShowSide(mCardData.faceUp);
        return copy;
    }
}
