namespace Zanth.Game;

/// <summary>The roller door in the hall's back wall. It only seems to roll up: the mesh rises behind the wall.</summary>
public sealed class HallDoor : Component
{
    const float RollSeconds = 1;
    static readonly Vector3 open = new(0, 3.9f, 0);

    /// <summary>Opens the door so that it is closed again after the given time.</summary>
    public void OpenFor(float seconds)
    {
        Engine.Tweens.Kill(Transform);
        AudioKit.PlaySound(AudioRes.TRUCK_DOOR_SHOW);
        Engine
            .Tweens.Sequence(Transform)
            .Append(Transform.LocalMoveTo(open, RollSeconds).Ease(Ease.OutSine))
            .Insert(MathF.Max(RollSeconds, seconds - RollSeconds), Transform.LocalMoveTo(Vector3.Zero, RollSeconds).Ease(Ease.InOutSine));
    }
}
