namespace Pelvane;

/// <summary>Moves the camera on its object to the virtual camera with the highest priority, and blends when that changes.</summary>
public sealed class CameraBrain : Component
{
    /// <summary>Of cameras with the same priority, the live one stays, or else the first in this list is taken.</summary>
    public List<VirtualCamera> Cameras = [];

    Camera output = null!;
    CameraShot shown;
    float sinceChange;

    /// <summary>A blend starts from this camera, which goes on moving. It is null after an interrupted blend.</summary>
    VirtualCamera? previous;
    CameraShot previousShot;

    public VirtualCamera? Live { get; private set; }
    public bool IsBlending => Live != null && sinceChange < Live.BlendSeconds;

    protected override void OnCreate() =>
        output = Object.Get<Camera>() ?? throw new InvalidOperationException($"{Object.Path}: a CameraBrain needs a Camera on its object");

    protected internal override void OnLateUpdate()
    {
        ChooseLiveCamera();
        if (Live == null)
            return;
        float seconds = Engine.Clock.Step;
        sinceChange += seconds;
        shown = Live.Solve(seconds, output);
        if (IsBlending)
        {
            if (previous.IsAlive())
                previousShot = previous.Solve(seconds, output);
            shown = previousShot.LerpTo(shown, Ease.InOutSine.At(sinceChange / Live.BlendSeconds));
        }
        Transform.Position = shown.Position;
        Transform.Rotation = shown.Rotation;
        output.FieldOfView = shown.FieldOfView;
    }

    void ChooseLiveCamera()
    {
        var best = Live is { IsActive: true } ? Live : null;
        foreach (var camera in Cameras)
            if (camera.IsActive && (best == null || camera.Priority > best.Priority))
                best = camera;
        if (best == Live)
            return;
        // An interrupted blend goes on from the picture as it stands, so that nothing jumps.
        previous = IsBlending ? null : Live;
        previousShot = shown;
        sinceChange = Live == null ? float.PositiveInfinity : 0;
        Live = best;
    }
}
