namespace Zanth;

/// <summary>
/// The base of victory animations. Each card gets a container transform. An animation lays out the containers, moves the cards into them,
/// and then animates the containers, directly or through rotating pivots.
/// </summary>
public abstract class AbstractCardCongratulationAnim : ICardCongratulationAnim
{
    /// <summary>The alpha of a card on its way to its container.</summary>
    const float FaintAlpha = .7f;

    readonly List<Routine> Routines = [];

    protected GameVictoryAniData Data { get; private set; } = null!;
    protected Component Mono { get; private set; } = null!;
    protected Transform ContainerParent { get; private set; } = null!;
    protected GameCard[] TargetObjs { get; private set; } = [];
    protected Transform[] Containers { get; private set; } = [];

    public void DoAnim(GameVictoryAniData data, Component mono, Transform containerParent, GameCard[] targetObjs)
    {
        (Data, Mono, ContainerParent, TargetObjs) = (data, mono, containerParent, targetObjs);
        FitScreen();
        Containers = InitContainers(targetObjs.Length);
        Play();
    }

    /// <summary>Animations are drawn around the middle of the screen and for its design height, wherever and however large the table is.</summary>
    public void FitScreen()
    {
        ContainerParent.Position = Vector3.Zero;
        ContainerParent.LocalScale = Vector3.One / MainCameraAdapter.ZoomFor(Engine.Screen);
    }

    /// <summary>Creates one container for each card.</summary>
    protected abstract Transform[] InitContainers(int count);
    protected abstract void Play();

    /// <summary>Stops the animation and resets the parent layer, which flying cards and the next animation also use.</summary>
    public void StopAnim()
    {
        foreach (var routine in Routines)
            routine.Stop();
        Routines.Clear();
        Engine.Tweens.KillBelow(ContainerParent.Object);
        foreach (var child in ContainerParent.Children)
            child.Object.Destroy();
        Containers = [];
        ContainerParent.LocalPosition = Vector3.Zero;
        (ContainerParent.LocalRotation, ContainerParent.LocalScale) = (Quaternion.Identity, Vector3.One);
    }

    // ---- building blocks of animations ----

    protected void Start(IEnumerator steps) => Routines.Add(Mono.StartRoutine(steps));

    /// <summary>Creates an empty transform to serve as a container or a pivot.</summary>
    protected Transform NewContainer(Vector3 place = default, float angle = 0, Transform? parent = null)
    {
        var made = new SceneObject("place", parent ?? ContainerParent) { Layer = KlondikeConst.GAME_LAYER_INDEX }.Transform;
        made.LocalPosition = place;
        made.LocalRotation = RotationZ(angle);
        return made;
    }

    protected static Transform[] CreateContainers(int count, Func<int, Transform> make) => [.. Enumerable.Range(0, count).Select(make)];

    /// <summary>Creates a container with the position and rotation that the animation's data gives for this index.</summary>
    protected Transform ContainerFromData(int index)
    {
        var made = NewContainer();
        made.LocalPosition = Data.positions[index].ToVec3();
        made.LocalRotation = Angles.ToRotation(Data.rotations[index].ToVec3());
        return made;
    }

    protected static Quaternion RotationZ(float angle) => Angles.ToRotation(new(0, 0, angle));

    /// <summary>Returns a point on a circle around the origin. The angle is in degrees, counter-clockwise from the right.</summary>
    protected static Vector3 OnCircle(float angle, float radius = 1)
    {
        var (sin, cos) = MathF.SinCos(angle * MathF.PI / 180);
        return new(cos * radius, sin * radius, 0);
    }

    /// <summary>Returns the direction in which the top of the container's card points.</summary>
    protected static Vector3 UpOf(Transform place) => Vector3.Transform(Vector3.UnitY, place.LocalRotation);

    /// <summary>The y coordinate of the screen's lower edge in <see cref="ContainerParent"/>.</summary>
    protected float LowerEdge => ContainerParent.ToLocalPoint(Camera.Main!.FromScreen(new(Engine.Screen.Width / 2, 0, 0))).Y;

    /// <summary>Spins a transform endlessly, one turn per given seconds: counter-clockwise, or clockwise for negative seconds.</summary>
    protected static void Spin(Transform place, float seconds) =>
        place.TurnBy(360 * MathF.Sign(seconds), MathF.Abs(seconds)).Ease(Ease.Linear).Loop(-1);

    /// <summary>Waits until an absolute time, so that a series of short waits does not drift with long frames.</summary>
    protected static IEnumerator WaitUntil(float time)
    {
        while (Engine.Clock.Time < time)
            yield return null;
    }

    protected static float RandomBetween(float least, float most) => float.Lerp(least, most, (float)RandomUtility.GetRandomDouble());

    protected Transform[] ShuffledContainers()
    {
        Transform[] mixed = [.. Containers];
        RandomUtility.Shuffle<Transform>(mixed);
        return mixed;
    }

    /// <summary>Spreads the containers evenly along the path, and loops them along it if the data asks for that.</summary>
    protected IEnumerator ContainerPathAnim()
    {
        yield return Wait.Seconds(Data.pathAnimDelay);
        var way = SerializableVector3.TransToVec3(Data.positions);
        for (int i = 0; i < Containers.Length; i++)
        {
            Containers[i].LocalPosition = way[0];
            Containers[i]
                .MoveAlong(way[1..], Data.pathAnimDuration, local: true)
                .Ease(Ease.Linear)
                .Loop(-1)
                .GoTo(Data.pathAnimDuration * i / Containers.Length, Data.needPathAnimPlay);
        }
    }

    /// <summary>Moves the cards from their foundations into their containers, one after the other.</summary>
    /// <param name="needRotate">Whether the cards take on their containers' rotation.</param>
    /// <param name="isOrderIncrease">Whether later cards are drawn on top.</param>
    /// <param name="onComplete">Called when the last card has started.</param>
    protected IEnumerator MoveCardToContainerAnim(bool needRotate, bool isOrderIncrease, Action? onComplete = null)
    {
        yield return Wait.Seconds(Data.moveCardToContainerDelay);
        float time = Engine.Clock.Time;
        for (int i = 0; i < TargetObjs.Length; i++)
        {
            yield return WaitUntil(time += Data.moveCardsToContainersInterval);
            var card = TargetObjs[i];
            var view = AttachCard(i, isOrderIncrease ? i : TargetObjs.Length - i);
            card.SetAlpha(FaintAlpha);
            view.LocalMoveTo(Vector3.Zero, Data.moveCardToContainerDuration).OnComplete(() => card.SetAlpha(1));
            view.ScaleTo(GameCard.CardDefaultScale * Data.scaleSize, Data.moveCardToContainerDuration);
            if (needRotate)
                view.LocalRotateTo(Vector3.Zero, Data.moveCardToContainerDuration);
        }
        onComplete?.Invoke();
    }

    /// <summary>Parents a card to its container and keeps its world position.</summary>
    protected Transform AttachCard(int index, int order)
    {
        var card = TargetObjs[index];
        Engine.Tweens.Kill(card.Transform, complete: true);
        card.SetSortingGroupIndex(order);
        card.Transform.SetParent(Containers[index]);
        return card.Transform;
    }

    /// <summary>Fades all cards out on the foundations and shows them again in their containers.</summary>
    protected IEnumerator MeteorMoveCardsAnim(Action onComplete)
    {
        const float fade = 1;
        yield return Wait.Seconds(Data.moveCardToContainerDelay);
        foreach (var card in TargetObjs)
            card.SetAlpha(0, fade);
        yield return Wait.Seconds(fade);
        for (int i = 0; i < TargetObjs.Length; i++)
        {
            var view = AttachCard(i, TargetObjs[i].SortingOrder);
            view.LocalPosition = Vector3.Zero;
            view.LocalRotation = Quaternion.Identity;
            view.LocalScale = GameCard.CardDefaultScale * Data.scaleSize;
            TargetObjs[i].SetAlpha(1);
        }
        onComplete();
    }
}
