namespace Zanth.Game;

/// <summary>Keeps an object turned towards a target.</summary>
public sealed class TruckArmAniSprite : Component
{
    [Optional]
    public Transform? target;

    protected override void OnLateUpdate()
    {
        if (target.IsAlive())
            Transform.LookAt(target.Position);
    }
}
