namespace Race;

/// <summary>
/// Keeps the scenery around the camera. The trucks roll on for as long as the player looks at the result, so the road has no end.
/// </summary>
public sealed class RaceTrack : Component
{
    /// <summary>From this z on, the scenery repeats in tiles of this length. The track's model is built to these figures.</summary>
    public const float RunOffStart = 448,
        TileLength = 128;

    /// <summary>A film camera's shutter is open for this long.</summary>
    const float ShutterSeconds = 1 / 48f;

    /// <summary>A camera that is faster than this, in m/s, has been cut to another one, which must not count as a movement.</summary>
    const float FastestCamera = 70;

    /// <summary>The sky, the hills and the ground hang on this transform, which travels with the camera.</summary>
    public Transform horizon = null!;
    public MeshRenderer ground = null!;
    public List<Transform> runOffTiles = [];
    public WindStreaks wind = null!;

    List<DrawDistance> limited = [];
    Transform? eye,
        playerHead,
        opponentHead;

    /// <summary>The camera moves after this component, so its way since the last frame belongs to the last frame's time.</summary>
    float eyeZ,
        lastStep,
        cameraSpeed;

    public void Init(Camera camera, Transform playerHead, Transform opponentHead)
    {
        limited = Object.GetAllInChildren<DrawDistance>();
        eye = camera.Transform;
        this.playerHead = playerHead;
        this.opponentHead = opponentHead;
    }

    protected override void OnAnimate()
    {
        if (!playerHead.IsAlive() || !opponentHead.IsAlive())
            return;
        float z = eye!.Position.Z;
        horizon.LocalPosition = new(0, 0, z);
        ShowSpeed(eye);
        var (player, opponent) = (playerHead.Position, opponentHead.Position);
        ground.Materials[0].Set(RaceGround.Headlamps, new Vector4(player.X, player.Z, opponent.X, opponent.Z));

        // The finish camera looks backwards, so most tiles lie behind it.
        float firstTile = MathF.Max(0, MathF.Floor((z - RunOffStart) / TileLength) + 2 - runOffTiles.Count);
        for (int i = 0; i < runOffTiles.Count; i++)
            runOffTiles[i].LocalPosition = new(0, 0, (firstTile + i) * TileLength);
        foreach (var scenery in limited)
            scenery.Cull(eye.Position);
    }

    /// <summary>Blurs the road and lets dust rush past, both by the camera's speed along the strip.</summary>
    void ShowSpeed(Transform eye)
    {
        float z = eye.Position.Z,
            speed = lastStep > 0 ? (z - eyeZ) / lastStep : 0;
        if (lastStep > 0 && MathF.Abs(speed) < FastestCamera)
            cameraSpeed = speed;
        eyeZ = z;
        lastStep = Engine.Clock.Step;
        ground.Materials[0].Set(RaceGround.MotionBlur, new Vector4(MathF.Abs(cameraSpeed) * ShutterSeconds, 0, 0, 0));
        wind.Show(eye, cameraSpeed);
    }
}

/// <summary>Lets the <see cref="RaceTrack"/> hide the mesh on this object while it is far from the camera.</summary>
public sealed class DrawDistance : Component
{
    public float metres;

    internal void Cull(Vector3 eye)
    {
        var mesh = Object.Get<MeshRenderer>()!;
        mesh.Enabled = mesh.Bounds.DistanceTo(eye) < metres;
    }
}
