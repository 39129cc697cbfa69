/*
 * Builds two wheels of containers whose rims meet at the origin, with container i on the upper
 * wheel paired with i + each on the lower. Once the cards have moved in, RotateEight spins the
 * wheels in opposite directions and exchanges one pair each time it reaches the meeting point.
 */
namespace Zanth;

/// <summary>Two wheels touch and turn against each other. Where they touch the cards change over: they run along a figure eight.</summary>
public sealed class RotateEightAnim : AbstractCardCongratulationAnim
{
    const float Radius = 1.8f;

    Transform upper = null!,
        lower = null!;

    protected override Transform[] InitContainers(int count)
    {
        upper = NewContainer(new(0, Radius, 0));
        lower = NewContainer(new(0, -Radius, 0));
        int each = count / 2;
        var places = CreateContainers(
            count,
            i =>
            {
                var wheel = i < each ? upper : lower;
                // The wheels are numbered in opposite directions. With 8 containers, each is 4:
                // the upper angles are 0, -90, -180, -270, the lower ones 0, 90, 180, 270.
                float angle = 360f / each * (i % each) * (wheel == upper ? -1 : 1);
                return NewContainer(OnCircle(angle, Radius), angle - 90, wheel);
            }
        );
        // Brings index 0 of both wheels to the meeting point: the bottom of the upper wheel and
        // the top of the lower.
        upper.LocalRotation = RotationZ(-90);
        lower.LocalRotation = RotationZ(90);
        return places;
    }

    protected override void Play() => Start(MoveCardToContainerAnim(needRotate: true, isOrderIncrease: true, () => Start(RotateEight())));

    IEnumerator RotateEight()
    {
        yield return Wait.Seconds(Data.axisRotationAnimDelay);
        Spin(upper, -Data.axisRotationDuration);
        Spin(lower, Data.axisRotationDuration);
        int each = Containers.Length / 2;
        float time = Engine.Clock.Time;
        // The last index lies one step before the meeting point, so it arrives first; index 0
        // needs a full turn.
        for (int i = each - 1; i >= 0; i--)
        {
            // Adding to a fixed start time keeps frame delays from piling up and the swaps in step
            // with the wheels.
            yield return WaitUntil(time += Data.axisRotationDuration / each);
            Swap(Containers[i], Containers[i + each]);
        }
    }

    /// <summary>Swaps two containers at the point where the wheels touch, so that each continues on the other wheel.</summary>
    static void Swap(Transform a, Transform b)
    {
        // Saved first, because hanging a on the other wheel overwrites them.
        var placeA = a.LocalPosition;
        var angleA = a.LocalRotation;
        var wheelA = a.Parent;
        Hang(a, b.Parent, b.LocalPosition, b.LocalRotation);
        Hang(b, wheelA, placeA, angleA);
    }

    static void Hang(Transform place, Transform? wheel, Vector3 at, Quaternion angle)
    {
        place.SetParent(wheel);
        place.LocalPosition = at;
        // Outward on one wheel is inward on the other at the meeting point, so the half turn keeps
        // the card's heading.
        place.LocalRotation = angle * RotationZ(180);
    }
}
