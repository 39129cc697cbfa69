/*
 * Sets the containers in two strands half a turn apart and imitates a rotation in depth by
 * changing just their x, which XOf computes for the layout and for each tween step.
 */
namespace Zanth;

/// <summary>Two strands wind around each other and turn.</summary>
public sealed class HelixAnim : AbstractCardCongratulationAnim
{
    const float Radius = 1.5f,
        Turns = 4,
        TurnTime = 6;

    /// <summary>
    /// Counts the cards, because Containers is still empty while InitContainers runs.
    /// </summary>
    int Each => TargetObjs.Length / 2;

    protected override Transform[] InitContainers(int count)
    {
        float half = -LowerEdge / 2;
        // With 52 cards the rows lie half / 13 apart, so 26 rows run from half down to nearly
        // -half.
        return CreateContainers(count, i => NewContainer(new(XOf(i, 0), half - 4 * half / count * (i % Each), 0)));
    }

    /// <param name="turned">The helix's rotation in degrees.</param>
    float XOf(int index, float turned) => OnCircle(360f / Each * (index % Each) + (index < Each ? 0 : 180) + turned, Radius).X;

    protected override void Play() =>
        Start(MoveCardToContainerAnim(needRotate: false, isOrderIncrease: true, () => Start(HelixContainerAnim())));

    IEnumerator HelixContainerAnim()
    {
        yield return Wait.Seconds(1);
        ValueTweens.Run(ContainerParent, static () => 0f, Turn, 360 * Turns, TurnTime).Ease(Ease.Linear);
    }

    void Turn(float angle)
    {
        for (int i = 0; i < Containers.Length; i++)
            Containers[i].LocalPosition = Containers[i].LocalPosition with { X = XOf(i, angle) };
    }
}
