namespace Race;

// This part takes pictures of the truck alone, on a clear background.
public sealed partial class TruckRaceComponent
{
    /// <summary>With the lens of "RenderTextureCamera", the truck fills the picture from this many times its bounding box's diagonal.</summary>
    const float PortraitDistance = 1.62f;

    /// <summary>
    /// The cameras look at a point this many diagonals above the ground. Low and high trucks then stand on the same piece of the track that the
    /// panels draw behind them.
    /// </summary>
    const float PortraitHeight = .23f;

    /// <summary>The portrait camera is put under one of these. The player's truck faces right, and the opponent's faces left.</summary>
    [Optional]
    public Transform playerRenderTextureCameraNode = null!,
        opponentRenderTextureCameraNode = null!,
        raceSignUpPanelRenderTextureCameraNode = null!;

    void PlacePortraitCameras()
    {
        var toLocal = Transform.ToLocal;
        var bounds = Object
            .GetAllInChildren<MeshRenderer>()
            .Where(static part => part is { CastsShadow: true, Mesh: not null })
            .Aggregate(Bounds.Empty, (all, part) => all.With(part.Mesh!.Bounds.Transformed(part.Transform.ToWorld * toLocal)));
        float diagonal = bounds.Size.Length();
        var target = bounds.Centre with { Y = bounds.Min.Y + diagonal * PortraitHeight };
        playerRenderTextureCameraNode ??= Anchor("PlayerPortrait", yaw: 218);
        opponentRenderTextureCameraNode ??= Anchor("OpponentPortrait", yaw: 142);
        raceSignUpPanelRenderTextureCameraNode ??= Anchor("SignUpPortrait", yaw: 142);

        Transform Anchor(string name, float yaw)
        {
            var anchor = new SceneObject(name, Transform).Transform;
            anchor.LocalAngles = new(4, yaw, 0);
            var backwards = Vector3.Transform(-Vector3.UnitZ, anchor.LocalRotation);
            anchor.LocalPosition = target + backwards * diagonal * PortraitDistance;
            return anchor;
        }
    }

    /// <summary>Like <see cref="GetRenderTextureImmediately"/>, but frames go on while the GPU works.</summary>
    /// <param name="isLitFromOtherSide">Whether the light is mirrored, for a camera on the side on which the evening sun does not shine.</param>
    public IEnumerator GetRenderTexture(RenderTexture size, Camera camera, Action<Texture?> done, bool isLitFromOtherSide = false)
    {
        var lights = isLitFromOtherSide ? Engine.Objects.FindAll<Light>().ToList() : [];
        var turns = lights.ConvertAll(static light => light.Transform.LocalRotation);
        foreach (var light in lights)
        {
            var way = Vector3.TransformNormal(light.Transform.Forward, Transform.ToLocal) * new Vector3(-1, 1, 1);
            light.Transform.LookAt(light.Transform.Position + Vector3.TransformNormal(way, Transform.ToWorld));
        }
        using var snapshot = TakeSnapshot(size, camera);
        foreach (var (light, turn) in lights.Zip(turns))
            light.Transform.LocalRotation = turn;
        yield return snapshot;
        done(Read(snapshot));
    }

    /// <param name="size">The picture gets this texture's size and MSAA samples.</param>
    /// <returns>A texture that outlives the camera and that the caller releases, or null when the game runs without a window.</returns>
    public Texture? GetRenderTextureImmediately(RenderTexture size, Camera camera)
    {
        using var snapshot = TakeSnapshot(size, camera);
        return Read(snapshot);
    }

    static Texture? Read(ISnapshot? snapshot) => snapshot == null ? null : new(snapshot.Read(), "race portrait");

    ISnapshot? TakeSnapshot(RenderTexture size, Camera camera)
    {
        camera.Subject = Transform;
        camera.Target = size;
        camera.Layers &= ~(1u << TruckConst.TRUCK_SHADOW_LAYER); // The shadow would reach past the picture's edge.
        try
        {
            return Engine.Renderer?.Meshes.TakeSnapshot(camera);
        }
        finally
        {
            camera.Target = null;
        }
    }
}
