namespace Game.Common;

/// <summary>
/// Updates the <see cref="TruckShadow"/> on the same object while the vehicle's clips play, and freezes it when they end.
/// </summary>
public sealed class TruckShadowFreezer : Component
{
    TruckShadow? mTruckShadow;
    ClipPlayer? player;

    protected override void OnEnable()
    {
        mTruckShadow = Object.Get<TruckShadow>();
        player = Object.GetInParents<ClipPlayer>();
        player?.Entered += Follow;
        player?.Ended += Freeze;
    }

    protected override void OnDisable()
    {
        player?.Entered -= Follow;
        player?.Ended -= Freeze;
    }

    void Follow(string entered)
    {
        if (entered != player!.Idle)
            mTruckShadow?.StartRefresh();
    }

    void Freeze(string ended)
    {
        if (player!.Names.Any(name => name != player.Idle && player.IsPlaying(name)))
            return;
        mTruckShadow?.StopRefresh();
    }
}
