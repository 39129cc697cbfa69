namespace Game.Common;

/// <summary>Switches its object's <see cref="ClipPlayer"/> off when a certain clip starts. The object keeps that clip's first pose.</summary>
public sealed class DisableBehaviour : Component
{
    /// <summary>The name of the clip.</summary>
    public string state = "";

    protected override void OnCreate()
    {
        if (Object.Get<ClipPlayer>() is not { } player)
            return;
        player.Entered += clip =>
        {
            if (Enabled && clip == state)
                player.Enabled = false;
        };
    }
}

/// <summary>Keeps one use of a template animating although the template has a <see cref="DisableBehaviour"/>.</summary>
public sealed class DisableBehaviourBlocker : Component
{
    protected override void OnCreate() => Object.Get<DisableBehaviour>()?.Enabled = false;
}
