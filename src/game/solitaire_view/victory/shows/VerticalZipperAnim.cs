namespace Zanth;

/// <summary>A column of cards opens from its top: one flies to the right, the next to the left.</summary>
public sealed class VerticalZipperAnim : AbstractCardCongratulationAnim
{
    protected override Transform[] InitContainers(int count)
    {
        float half = -LowerEdge / 2;
        return CreateContainers(count, i => NewContainer(new(0, half - 2 * half / count * i, 0)));
    }

    protected override void Play() =>
        Start(MoveCardToContainerAnim(needRotate: false, isOrderIncrease: true, () => Start(VerticalZipperContainerAnim())));

    IEnumerator VerticalZipperContainerAnim()
    {
        yield return Wait.Seconds(1);
        float time = Engine.Clock.Time;
        for (int i = 0; i < Containers.Length; i++)
        {
            float side = i % 2 == 1 ? 1 : -1;
            Containers[i].LocalMoveXTo(10 * side, 8);
            Spin(Containers[i], -side * 1.5f);
            yield return WaitUntil(time += .04f);
        }
    }
}
