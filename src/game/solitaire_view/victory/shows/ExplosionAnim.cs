/*
 * Sets the containers on a circle, fills them with cards and, through the callback of the card
 * flight, sends them outwards in random order.
 */
namespace Zanth;

/// <summary>The cards gather in a ring and burst out of it.</summary>
public sealed class ExplosionAnim : AbstractCardCongratulationAnim
{
    const float Step = 15,
        Far = 20;

    /// <summary>
    /// At 15 degrees a step, 24 containers complete a turn, so 52 go round twice and a little more.
    /// Card 0 stands upright at the top.
    /// </summary>
    protected override Transform[] InitContainers(int count) =>
        CreateContainers(count, i => NewContainer(OnCircle(90 + Step * i), Step * i));

    protected override void Play() =>
        Start(MoveCardToContainerAnim(needRotate: true, isOrderIncrease: false, () => Start(ExplosionRandomContainerAnim())));

    IEnumerator ExplosionRandomContainerAnim()
    {
        yield return Wait.Seconds(1);
        float time = Engine.Clock.Time;
        foreach (var place in ShuffledContainers())
        {
            place.LocalMoveTo(UpOf(place) * Far, 1.5f).Ease(Ease.Linear);
            yield return WaitUntil(time += .01f);
        }
    }
}
