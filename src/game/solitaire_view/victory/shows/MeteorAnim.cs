/*
 * Containers wait in two opposite groups about 15 units from the middle, and Play hands their
 * flight to the card animation as a callback. After half a second each one flies at its own random
 * speed, spinning.
 */
namespace Zanth;

/// <summary>The cards fade, and shoot across the screen from two of its corners.</summary>
public sealed class MeteorAnim : AbstractCardCongratulationAnim
{
    const float Away = 15,
        Spread = 5;

    protected override Transform[] InitContainers(int count)
    {
        float slope = MathF.Atan(Engine.Screen.Width / Engine.Screen.Height) * 180 / MathF.PI;
        var way = OnCircle(slope);
        return CreateContainers(
            count,
            i =>
            {
                float side = i < count / 2 ? 1 : -1,
                    aside = RandomBetween(-Spread, Spread);
                // Turns up towards the middle: the group at angle slope gets up at slope + 180,
                // the opposite group gets slope.
                return NewContainer(way * Away * side + new Vector3(way.X, -way.Y, 0) * aside, slope + 90 * side);
            }
        );
    }

    protected override void Play() => Start(MeteorMoveCardsAnim(() => Start(MeteorContainerAnim())));

    IEnumerator MeteorContainerAnim()
    {
        yield return Wait.Seconds(.5f);
        foreach (var place in Containers)
        {
            // Twice Away leads from 15 units out to 15 units beyond the middle. UpOf is read
            // before Spin turns the container.
            place.LocalMoveTo(place.LocalPosition + UpOf(place) * Away * 2, RandomBetween(2, 8)).Ease(Ease.Linear);
            Spin(place, RandomBetween(.1f, .3f));
        }
    }
}
