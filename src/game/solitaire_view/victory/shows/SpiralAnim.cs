/*
 * All containers start in the middle, turned by index times the interval. Two routines then run
 * side by side: one brings cards to the containers, the other sends the containers off one by one.
 */
namespace Zanth;

/// <summary>From the middle the cards stream outwards, each in a direction a little further round.</summary>
public sealed class SpiralAnim : AbstractCardCongratulationAnim
{
    protected override Transform[] InitContainers(int count) =>
        CreateContainers(count, i => NewContainer(angle: Data.spiralIntervalAngle * i));

    protected override void Play()
    {
        Start(ContainerSpiralAnim());
        Start(MoveCardToContainerAnim(needRotate: true, isOrderIncrease: false));
    }

    IEnumerator ContainerSpiralAnim()
    {
        yield return Wait.Seconds(Data.pathAnimDelay);
        float time = Engine.Clock.Time;
        foreach (var place in Containers)
        {
            yield return WaitUntil(time += Data.moveCardsToContainersInterval);
            // The target needs no starting position added, because the container still lies at the
            // origin.
            place.LocalMoveTo(UpOf(place) * Data.spiralCardMoveLength, Data.pathAnimDuration).Ease(Ease.Linear);
        }
    }
}
