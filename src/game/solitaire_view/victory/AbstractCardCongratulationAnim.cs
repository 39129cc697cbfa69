namespace Zanth;

/// <summary>
/// A show made of places: there is one for each card, and moving a place moves its card. A show lays out the places, sends the cards
/// into them, and lets the places travel, alone or hung on pivots that turn.
/// </summary>
public abstract class AbstractCardCongratulationAnim : ICardCongratulationAnim
{
    /// <summary>Of a card on its way.</summary>
    const float Faint = .7f;

    readonly List<Routine> Routines = [];

    protected GameVictoryAniData Data { get; private set; } = null!;
    protected Component Mono { get; private set; } = null!;
    protected Transform ContainerParent { get; private set; } = null!;
    protected GameCard[] TargetObjs { get; private set; } = [];
    protected Transform[] Containers { get; private set; } = [];

    public void DoAnim(GameVictoryAniData data, Component mono, Transform containerParent, GameCard[] targetObjs)
    {
        (Data, Mono, ContainerParent, TargetObjs) = (data, mono, containerParent, targetObjs);
        ContainerParent.Position = Vector3.Zero; // the middle of the screen, wherever a resize has moved the table
        Containers = InitContainers(targetObjs.Length);
        Play();
    }

    /// <summary>One place for each card.</summary>
    protected abstract Transform[] InitContainers(int count);
    protected abstract void Play();

    /// <summary>The next show, and every card that flies before it, finds the layer as it was.</summary>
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

    // ---- what shows are made of ----

    protected void Start(IEnumerator steps) => Routines.Add(Mono.StartRoutine(steps));

    /// <summary>Something that cards, or other places, can hang on.</summary>
    protected Transform NewPlace(Vector3 place = default, float angle = 0, Transform? parent = null)
    {
        var made = new SceneObject("place", parent ?? ContainerParent) { Layer = KlondikeConst.GAME_LAYER_INDEX }.Transform;
        (made.LocalPosition, made.LocalRotation) = (place, About(angle));
        return made;
    }

    protected static Transform[] Places(int count, Func<int, Transform> make) => [.. Enumerable.Range(0, count).Select(make)];

    /// <summary>As the file has it.</summary>
    protected Transform Standing(int index)
    {
        var made = NewPlace();
        (made.Position, made.Rotation) = (Data.positions[index].ToVec3(), Angles.ToRotation(Data.rotations[index].ToVec3()));
        return made;
    }

    protected static Quaternion About(float angle) => Angles.ToRotation(new(0, 0, angle));

    /// <summary>The point of a circle around the centre, seen from its right.</summary>
    protected static Vector3 OnCircle(float angle, float radius = 1)
    {
        var (sin, cos) = MathF.SinCos(angle * MathF.PI / 180);
        return new(cos * radius, sin * radius, 0);
    }

    /// <summary>The way in which the top of its card points.</summary>
    protected static Vector3 UpOf(Transform place) => Vector3.Transform(Vector3.UnitY, place.LocalRotation);

    /// <summary>The middle of the screen's lower edge.</summary>
    protected static float LowerEdge => Camera.Main!.FromScreen(new(Engine.Screen.Width / 2, 0, 0)).Y;

    /// <summary>Full turns without an end; against the clock, unless the time is below 0.</summary>
    protected static void Spin(Transform place, float seconds) =>
        place.TurnBy(360 * MathF.Sign(seconds), MathF.Abs(seconds)).Ease(Ease.Linear).Loop(-1);

    /// <summary>Short pauses in a row: none starts late because the frame before it was long.</summary>
    protected static IEnumerator Until(float time)
    {
        while (Engine.Clock.Time < time)
            yield return null;
    }

    protected static float Between(float least, float most) => float.Lerp(least, most, (float)RandomUtility.GetRandomDouble());

    protected Transform[] InAnyOrder()
    {
        Transform[] mixed = [.. Containers];
        RandomUtility.Shuffle<Transform>(mixed);
        return mixed;
    }

    /// <summary>The places run along the way, spread evenly over it; or they stand there.</summary>
    protected IEnumerator ContainerPathAnim()
    {
        yield return Wait.Seconds(Data.pathAnimDelay);
        var way = SerializableVector3.TransToVec3(Data.positions);
        for (int i = 0; i < Containers.Length; i++)
        {
            Containers[i].Position = way[0];
            Containers[i]
                .MoveAlong(way[1..], Data.pathAnimDuration)
                .Ease(Ease.Linear)
                .Loop(-1)
                .GoTo(Data.pathAnimDuration * i / Containers.Length, Data.needPathAnimPlay);
        }
    }

    /// <summary>The cards leave their foundations one by one, each for its place, wherever that is by then.</summary>
    /// <param name="needRotate">They turn as their places do.</param>
    /// <param name="isOrderIncrease">The later ones lie on top.</param>
    /// <param name="onComplete">The last one is on its way.</param>
    protected IEnumerator MoveCardToContainerAnim(bool needRotate, bool isOrderIncrease, Action? onComplete = null)
    {
        yield return Wait.Seconds(Data.moveCardToContainerDelay);
        float time = Engine.Clock.Time;
        for (int i = 0; i < TargetObjs.Length; i++)
        {
            yield return Until(time += Data.moveCardsToContainersInterval);
            var card = TargetObjs[i];
            var view = Take(i, isOrderIncrease ? i : TargetObjs.Length - i);
            card.SetAlpha(Faint);
            view.LocalMoveTo(Vector3.Zero, Data.moveCardToContainerDuration).OnComplete(() => card.SetAlpha(1));
            view.ScaleTo(GameCard.Scale * Data.scaleSize, Data.moveCardToContainerDuration);
            if (needRotate)
                view.LocalRotateTo(Vector3.Zero, Data.moveCardToContainerDuration);
        }
        onComplete?.Invoke();
    }

    /// <summary>Hangs a card on its place. It stays where it is seen.</summary>
    protected Transform Take(int index, int order)
    {
        var card = TargetObjs[index];
        Engine.Tweens.Kill(card.Transform, complete: true);
        card.SetSortingGroupIndex(order);
        card.Transform.SetParent(Containers[index]);
        return card.Transform;
    }

    /// <summary>All cards fade where they lie, and are in their places when they can be seen again.</summary>
    protected IEnumerator FadeIntoContainers(Action onComplete)
    {
        const float fade = 1;
        yield return Wait.Seconds(Data.moveCardToContainerDelay);
        foreach (var card in TargetObjs)
            card.SetAlpha(0, fade);
        yield return Wait.Seconds(fade);
        for (int i = 0; i < TargetObjs.Length; i++)
        {
            var view = Take(i, TargetObjs[i].SortingOrder);
            (view.LocalPosition, view.LocalRotation, view.LocalScale) = (
                Vector3.Zero,
                Quaternion.Identity,
                GameCard.Scale * Data.scaleSize
            );
            TargetObjs[i].SetAlpha(1);
        }
        onComplete();
    }
}
