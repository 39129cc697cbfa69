using Zanth.Game;

namespace Game.Common;

/// <summary>Lets the shadow beside it rest as soon as the vehicle's clips do.</summary>
public sealed class TruckShadowFreezer : Component
{
    TruckShadow? mTruckShadow;
    ClipPlayer? player;

    protected override void OnEnable()
    {
        (mTruckShadow, player) = (Object.Get<TruckShadow>(), Object.GetInParents<ClipPlayer>());
        player?.Ended += Freeze;
    }

    protected override void OnDisable() => player?.Ended -= Freeze;

    void Freeze(string ended)
    {
        if (player!.Names.Any(name => name != player.Idle && player.IsPlaying(name))) return;
        mTruckShadow?.RefreshOneFrame();
        mTruckShadow?.StopRefresh();
    }
}
