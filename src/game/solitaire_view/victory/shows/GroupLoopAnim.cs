/*
 * Takes the figure's layout from the data and spins the common parent. Spinning and card flight
 * are separate coroutines with their own delays, so the figure may turn while it fills.
 */
namespace Zanth;

/// <summary>The cards form a figure that turns round and round.</summary>
public sealed class GroupLoopAnim : AbstractCardCongratulationAnim
{
    protected override Transform[] InitContainers(int count) => CreateContainers(count, ContainerFromData);

    protected override void Play()
    {
        Start(AxisLoopAnim());
        Start(MoveCardToContainerAnim(needRotate: true, isOrderIncrease: false));
    }

    IEnumerator AxisLoopAnim()
    {
        yield return Wait.Seconds(Data.axisRotationAnimDelay);
        Spin(ContainerParent, Data.axisRotationDuration);
    }
}
