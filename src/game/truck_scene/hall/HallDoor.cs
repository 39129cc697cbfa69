using Tovak.Framework.Audio;
using Zanth.Common;

namespace Zanth.Game;

/// <summary>The roller door in the hall's back wall. What seems to roll up rises behind the wall.</summary>
public sealed class HallDoor : Component
{
    const float RollTime = 1;
    static readonly Vector3 open = new(0, 3.9f, 0);

    /// <summary>Opens, and is shut again when the time is over.</summary>
    public void OpenFor(float seconds)
    {
        Engine.Tweens.Kill(Transform);
        AudioKit.PlaySound(AudioRes.TRUCK_DOOR_SHOW);
        Engine
            .Tweens.Sequence(Transform)
            .Append(Transform.LocalMoveTo(open, RollTime).Ease(Ease.OutSine))
            .Insert(MathF.Max(RollTime, seconds - RollTime), Transform.LocalMoveTo(Vector3.Zero, RollTime).Ease(Ease.InOutSine));
    }
}
