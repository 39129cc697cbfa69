namespace Zanth;

/// <summary>The view of one card: its record, and an object made from the card template.</summary>
public sealed partial class GameCard : ICanGetModel, ICanSendEvent
{
    /// <summary>A card at rest.</summary>
    public static readonly Vector3 Scale = new(.655f, .655f, 1);

    /// <summary>The view's own copy: what happens on the table never changes the running game.</summary>
    public CardData mCardData;

    /// <summary>Carries everything that shows. It is what shakes, turns and hops.</summary>
    public readonly Transform ctn_view;
    readonly SpriteRenderer img_face,
        img_half_face,
        img_num,
        img_largerNum,
        img_suit,
        img_bigSuit,
        img_token,
        img_taskLabel,
        img_back;
    readonly SortingGroup sortingGroup;
    readonly CardShadow shadow;

    /// <param name="cardView">Made from <see cref="CardTemplate"/>.</param>
    public GameCard(CardData cardData, SceneObject cardView)
    {
        (mCardData, CardView) = (cardData, cardView);
        ctn_view = cardView.Transform.Find(nameof(ctn_view))!;
        (img_face, img_back) = (Part(ctn_view, nameof(img_face)), Part(ctn_view, nameof(img_back)));
        var face = img_face.Transform;
        (img_half_face, img_num, img_largerNum) = (
            Part(face, nameof(img_half_face)),
            Part(face, nameof(img_num)),
            Part(face, nameof(img_largerNum))
        );
        (img_suit, img_bigSuit) = (Part(face, nameof(img_suit)), Part(face, nameof(img_bigSuit)));
        (img_token, img_taskLabel) = (Part(face, nameof(img_token)), Part(face, nameof(img_taskLabel)));
        sortingGroup = cardView.Get<SortingGroup>()!;
        Collider = cardView.Get<HitBox>()!;
        shadow = ctn_view.Object.GetInChildren<CardShadow>(inactive: true)!;
        ListenToPointer();
        RefreshShow();
    }

    public const string CardTemplate = "card/prefab/GameCard.prefab";

    static SpriteRenderer Part(Transform parent, string name) => parent.Find(name)!.Object.Get<SpriteRenderer>()!;

    public SceneObject CardView { get; }
    public Transform Transform => CardView.Transform;
    public HitBox Collider { get; }
    public int CardIndexId => mCardData.cardIndexId;

    /// <summary>Where it lies, or where it is going.</summary>
    public PilesType CurBelongPileType { get; set; }

    public void SetSortingGroupIndex(int order) => sortingGroup.Order = order;

    public int SortingOrder => sortingGroup.Order;

    /// <summary>Off: it cannot be tapped, dragged, or met by a drop.</summary>
    public void SetColliderEnable(bool enabled) => Collider.Enabled = enabled;

    // ---- what it is doing ----

    public bool IsMoving { get; private set; }

    /// <summary>Where a moving card will lie.</summary>
    public Vector3 Destination { get; private set; }

    public void StartMove(Vector3 destination) => (IsMoving, Destination) = (true, destination);

    public void EndMove() => IsMoving = false;

    public Tween? ShakeTween { get; set; }
    public bool IsShaking => ShakeTween is { IsPlaying: true };

    /// <summary>Off the felt: its shadow grows.</summary>
    public bool IsLifted
    {
        set => shadow.IsLifted = value;
    }

    /// <summary>Shows itself, whatever lies on it.</summary>
    public bool IsHopping { get; set; }

    /// <summary>A copy of it is on its way to show a move: the card itself stays out of sight.</summary>
    public bool IsReplaced { get; set; }

    /// <summary>False from the moment when the table is cleared: the object may already serve another deal.</summary>
    public bool IsOnTable { get; private set; } = true;

    /// <summary>The table is cleared.</summary>
    internal void Leave()
    {
        IsOnTable = false;
        ShakeTween?.Kill();
        turning?.Kill();
    }

    /// <summary>A copy that nobody can touch, in the same place.</summary>
    public SceneObject Copy(Transform parent)
    {
        var copy = CardView.Instantiate(parent, keepWorld: true);
        copy.Get<HitBox>()!.Enabled = false;
        copy.SetActive(true);
        return copy;
    }
}
