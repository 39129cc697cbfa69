/*
 * Takes the figure's layout from the data and rocks the common parent in an endless sequence,
 * independently of the card flight.
 */
namespace Zanth;

/// <summary>The cards form a figure that rocks from side to side.</summary>
public sealed class GroupSwingAnim : AbstractCardCongratulationAnim
{
    protected override Transform[] InitContainers(int count) => CreateContainers(count, ContainerFromData);

    protected override void Play()
    {
        Start(AxisSwingAnim());
        Start(MoveCardToContainerAnim(needRotate: true, isOrderIncrease: false));
    }

    IEnumerator AxisSwingAnim()
    {
        yield return Wait.Seconds(Data.axisRotationAnimDelay);
        Engine
            .Tweens.Sequence(ContainerParent)
            .Append(Turn(-Data.axisRotationAngle))
            .Append(Turn(0))
            .Append(Turn(Data.axisRotationAngle))
            .Append(Turn(0))
            .Loop(-1);
    }

    /// <summary>
    /// The four turns share one period: at the defaults of 30 degrees and 2 seconds, each takes
    /// half a second.
    /// </summary>
    Tween Turn(float angle) => ContainerParent.LocalRotateTo(new Vector3(0, 0, angle), Data.axisRotationDuration / 4).Ease(Ease.Linear);
}
