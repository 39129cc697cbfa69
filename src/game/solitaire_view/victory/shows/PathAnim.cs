namespace Zanth;

/// <summary>The cards run along a path, one behind the other.</summary>
public sealed class PathAnim : AbstractCardCongratulationAnim
{
    protected override Transform[] InitContainers(int count) => CreateContainers(count, _ => NewContainer(Data.positions[0].ToVec3()));

    protected override void Play()
    {
        Start(ContainerPathAnim());
        Start(MoveCardToContainerAnim(needRotate: false, isOrderIncrease: false));
    }
}
