/*
 * Stacks the containers at the start of the path, spreads them along it at rest and fills them
 * with cards. Once the last card has started, two coroutines run side by side: AxisShakeAnim sways
 * the parent while DropRandomContainerAnim lets the containers fall.
 */
namespace Zanth;

/// <summary>The cards hang along a path and sway, then fall one after the other. The last ace falls last.</summary>
public sealed class DropDownAnim : AbstractCardCongratulationAnim
{
    const float Sway = 2,
        SwayTime = .7f,
        Drop = 20,
        DropTime = 2;

    protected override Transform[] InitContainers(int count)
    {
        // ContainerPathAnim passes this flag to GoTo, so each container jumps to its share of the
        // path and stays there: of 52, container 26 rests halfway along.
        Data.needPathAnimPlay = false;
        return CreateContainers(count, _ => NewContainer(Data.positions[0].ToVec3()));
    }

    protected override void Play()
    {
        Start(ContainerPathAnim());
        Start(
            MoveCardToContainerAnim(
                needRotate: true,
                isOrderIncrease: false,
                () =>
                {
                    Start(AxisShakeAnim());
                    Start(DropRandomContainerAnim());
                }
            )
        );
    }

    IEnumerator AxisShakeAnim()
    {
        yield return Wait.Seconds(.5f);
        Engine.Tweens.Sequence(ContainerParent).Append(Go(Sway)).Append(Go(0)).Append(Go(-Sway)).Append(Go(0)).Loop(-1);
    }

    /// <summary>
    /// The offset grows with the parent's scale, so the sway stays in proportion to the figure.
    /// </summary>
    Tween Go(float x) => ContainerParent.MoveXTo(x * ContainerParent.LocalScale.X, SwayTime).Ease(Ease.Linear);

    IEnumerator DropRandomContainerAnim()
    {
        yield return Wait.Seconds(.5f);
        float time = Engine.Clock.Time;
        // False sorts before true and the sort is stable, so the shuffled order survives and just
        // the last container moves to the end.
        foreach (var place in ShuffledContainers().OrderBy(place => place == Containers[^1]))
        {
            // The container keeps swaying with its parent while it falls.
            place.LocalMoveYTo(place.LocalPosition.Y - Drop, DropTime).Ease(Ease.Linear);
            yield return WaitUntil(time += .1f);
        }
    }
}
