/*
 * Hangs each run of cards on one of four pivots, so that spinning a pivot in FourCircle carries
 * its whole wheel round.
 */
namespace Zanth;

/// <summary>Each suit forms a wheel, and the four wheels turn.</summary>
public sealed class FourCircleAnim : AbstractCardCongratulationAnim
{
    static readonly Vector3[] centres = [new(0, 2.5f, 0), new(-1.5f, 0, 0), new(1.5f, 0, 0), new(0, -2.5f, 0)];

    Transform[] _circlePoint = [];

    protected override Transform[] InitContainers(int count)
    {
        int each = count / centres.Length;
        _circlePoint = [.. centres.Select(centre => NewContainer(centre))];
        return CreateContainers(
            count,
            i =>
            {
                // With 52 cards, each is 13: card 14 goes to wheel 1 at about 27.7 degrees. Taking
                // 90 off the angle points the card's top away from the wheel's centre.
                float angle = 360f / each * (i % each);
                return NewContainer(OnCircle(angle), angle - 90, _circlePoint[i / each]);
            }
        );
    }

    protected override void Play() => Start(MoveCardToContainerAnim(needRotate: true, isOrderIncrease: false, () => Start(FourCircle())));

    IEnumerator FourCircle()
    {
        yield return Wait.Seconds(Data.axisRotationAnimDelay);
        foreach (var wheel in _circlePoint)
            Spin(wheel, Data.axisRotationDuration);
    }
}
