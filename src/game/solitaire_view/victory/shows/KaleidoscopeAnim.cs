/*
 * Runs three coroutines side by side that are tied together by fixed times alone. One flies the
 * cards into their containers, one shrinks the containers and then schedules their opening and
 * folding, and one turns the pivot that holds them. Both of the latter wait for Gather, so turning
 * and opening begin together.
 */
namespace Zanth;

/// <summary>Two rings open like a flower, fold to a star, open again and close, while the whole turns to and fro.</summary>
public sealed class KaleidoscopeAnim : AbstractCardCongratulationAnim
{
    /// <summary>
    /// Pinch, Release and Close are delays counted from the end of Gather, and they interlock with
    /// Fold: folding starts at 2 and lasts .5, so Release is 2.5, and the reopening ends at 3, when
    /// Close begins.
    /// </summary>
    const float Gather = .8f,
        Outer = 3,
        Inner = 1.9f,
        Unfold = .58f,
        Fold = .5f,
        Apart = .03f,
        Pinch = 2,
        Release = 2.5f,
        Close = 3;

    Transform centre = null!;
    int Each => Containers.Length / 2;

    protected override Transform[] InitContainers(int count)
    {
        centre = NewContainer();
        // Each cannot be used here, because it reads Containers, which is assigned after this
        // method returns.
        return CreateContainers(count, i => NewContainer(angle: 360f / (count / 2) * (i % (count / 2)) - 90, parent: centre));
    }

    protected override void Play()
    {
        Start(KaleidoscopeRotateAnim());
        Start(KaleidoscopeMoveCardsAnim());
        Start(ContainerKaleidoscopeAnim());
    }

    IEnumerator KaleidoscopeRotateAnim()
    {
        yield return Wait.Seconds(Gather);
        // The containers have shrunk to nothing by now (.7 seconds against .8), so this jump is
        // not seen.
        centre.LocalRotation = RotationZ(90);
        // The turns add up to zero over 4.5 seconds. The shrinking is inserted at 1.5, when the
        // second turn starts.
        Engine.Tweens.Sequence(centre).Append(Turn(90)).Append(Turn(-180)).Append(Turn(90)).Insert(1.5f, centre.ScaleTo(.8f, .67f));
    }

    Tween Turn(float angle) => centre.TurnBy(angle, 1.5f).Ease(Ease.Linear);

    /// <summary>Moves all cards into their containers at the same time.</summary>
    IEnumerator KaleidoscopeMoveCardsAnim()
    {
        yield return Wait.Seconds(Data.moveCardToContainerDelay);
        for (int i = 0; i < TargetObjs.Length; i++)
        {
            var view = AttachCard(i, TargetObjs.Length - i);
            view.LocalMoveTo(Vector3.Zero, Data.moveCardToContainerDuration);
            view.ScaleTo(GameCard.CardDefaultScale * Data.scaleSize, Data.moveCardToContainerDuration)
                .OnComplete(() => view.LocalRotation = Quaternion.Identity);
        }
    }

    IEnumerator ContainerKaleidoscopeAnim()
    {
        foreach (var place in Containers)
            place.ScaleTo(0, .7f);
        yield return Wait.Seconds(Gather);
        for (int i = 0; i < Each; i++)
        {
            var outer = Containers[i];
            var inner = Containers[i + Each];
            float angle = 360f / Each * i;
            Open(outer, Outer, angle, Unfold, delay: Apart * i);
            // The inner ring opens after the outer one and on the opposite side: with 52 cards,
            // the first inner container starts .78 seconds after the first outer one.
            Open(inner, Inner, angle + 180, Unfold, delay: Apart * (i + Each));

            // For the star, the outer containers go to the centre at half width, while the inner
            // ones stay in place and narrow.
            Go(outer, Vector3.Zero, angle, new(.5f, 1, 1), Fold, Pinch, Ease.Linear);
            inner.ScaleTo(new Vector3(.3f, 1, 1), Fold).Delay(Pinch).Ease(Ease.Linear);
            Open(outer, Outer, angle, Fold, Release, Ease.Linear);
            inner.ScaleTo(1, Fold).Delay(Release).Ease(Ease.Linear);

            Go(inner, Vector3.Zero, 0, Vector3.Zero, Unfold, Close + Apart * i);
            Go(outer, Vector3.Zero, 0, Vector3.Zero, Unfold, Close + Apart * (i + Each));
        }
    }

    /// <summary>Moves a container to its position in a ring, with its top pointing outwards.</summary>
    static void Open(Transform place, float radius, float angle, float seconds, float delay, Ease ease = default) =>
        Go(place, OnCircle(angle, radius), angle - 90, Vector3.One, seconds, delay, ease);

    /// <summary>
    /// Nothing waits here: the tweens are created with their delays and the call returns, so the
    /// loop above lays out the whole timetable in one go.
    /// </summary>
    static void Go(Transform place, Vector3 to, float angle, Vector3 scale, float seconds, float delay, Ease ease = default)
    {
        place.LocalMoveTo(to, seconds).Delay(delay).Ease(ease);
        place.LocalRotateTo(new Vector3(0, 0, angle), seconds).Delay(delay).Ease(ease);
        place.ScaleTo(scale, seconds).Delay(delay).Ease(ease);
    }
}
