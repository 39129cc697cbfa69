namespace Zanth;

/// <summary>Four arms grow from their tips to the middle, and the cross turns.</summary>
public sealed class RotateCrossAnim : AbstractCardCongratulationAnim
{
    const float Tip = 3,
        Step = .22f;

    /// <summary>The angles of the top, left, bottom and right arm, in degrees.</summary>
    static readonly float[] arms = [0, 90, 180, -90];

    Transform centre = null!;

    protected override Transform[] InitContainers(int count)
    {
        centre = NewContainer();
        return CreateContainers(
            count,
            i =>
            {
                float arm = arms[i % arms.Length];
                return NewContainer(OnCircle(90 + arm, Tip - Step * (i / arms.Length)), arm, centre);
            }
        );
    }

    protected override void Play()
    {
        Start(OnePointRotateAnim());
        Start(MoveCardToContainerAnim(needRotate: true, isOrderIncrease: true));
    }

    IEnumerator OnePointRotateAnim()
    {
        yield return Wait.Seconds(Data.axisRotationAnimDelay);
        Spin(centre, Data.axisRotationDuration);
    }
}
