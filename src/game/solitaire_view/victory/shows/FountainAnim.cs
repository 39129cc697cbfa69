/*
 * Parks the containers below the screen while MeteorMoveCardsAnim fades the cards out and puts
 * them inside, then throws one container after the other into a random arc.
 */
namespace Zanth;

/// <summary>The cards fade, and spring up from below the screen.</summary>
public sealed class FountainAnim : AbstractCardCongratulationAnim
{
    const float Below = .6f;

    protected override Transform[] InitContainers(int count) => CreateContainers(count, _ => NewContainer(new(0, LowerEdge - Below, 0)));

    protected override void Play() => Start(MeteorMoveCardsAnim(() => Start(FountainContainerAnim())));

    IEnumerator FountainContainerAnim()
    {
        yield return Wait.Seconds(.5f);
        float time = Engine.Clock.Time;
        foreach (var place in Containers)
        {
            yield return WaitUntil(time += .03f);
            float side = RandomUtility.GetRandom(2) * 2 - 1;
            float size = ContainerParent.LocalScale.X;
            // The jump starts from the world position, so its distances are multiplied by the
            // parent's scale.
            place.JumpTo(
                place.Position + new Vector3(side * RandomBetween(0, 7), RandomBetween(-5, 0), 0) * size,
                power: RandomBetween(8, 11) * size,
                jumps: 1,
                2
            );
            // Spin follows the flight: for side 1 the card flies right and the negative seconds
            // turn it clockwise.
            Spin(place, -side * .25f);
        }
    }
}
