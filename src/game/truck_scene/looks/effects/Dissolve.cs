namespace Zanth.Game;

/// <summary>
/// Animates a material change as a front that sweeps over the parts, with the old material ahead of it and the new one behind.
/// </summary>
sealed class Dissolve
{
    /// <summary>The metres by which the front's ragged edge and glow extend ahead and behind.</summary>
    const float Fringe = .45f;

    readonly SweepEffect? effect;
    readonly Color tint;
    readonly Vector3 direction;
    readonly List<MeshRenderer> changing;
    readonly Queue<SurfacePoint> ahead;
    readonly Tween run;
    float front;

    /// <param name="shown">The visible renderers of the change.</param>
    /// <param name="owner">Destroying the owner cancels the dissolve without its callback.</param>
    public Dissolve(
        LookChange change,
        List<MeshRenderer> shown,
        DissoParam way,
        SweepEffect? effect,
        Color tint,
        EngineObject owner,
        Action done
    )
    {
        this.effect = effect;
        this.tint = tint;
        direction = way.direction switch
        {
            0 => Vector3.UnitX,
            1 => -Vector3.UnitY,
            _ => -Vector3.UnitZ,
        };
        var box = shown.Aggregate(Bounds.Empty, static (all, renderer) => all.With(renderer.Mesh!.Bounds));
        float middle = Along(box.Centre),
            length = MathF.Abs(Along(box.Size));

        changing = shown.FindAll(renderer => !VehicleSurface.HaveSameLook(renderer.Materials[0], change[renderer]));
        foreach (var renderer in changing)
            VehicleSurface.BeginDissolve(renderer.Materials[0], change[renderer]);
        ahead = new(SurfacePoint.Scatter(shown, (int)((effect?.Density ?? 0) * (length + 1))).OrderBy(point => Along(point.Own)));

        MoveTo(middle - length / 2 - Fringe);
        run = ValueTweens
            .Run(owner, () => front, MoveTo, middle + length / 2 + Fringe, way.begin == way.end ? .1f : Truck.ChangeDissoDuration)
            .Ease(Ease.Linear)
            .OnComplete(change.Apply)
            .OnComplete(done);
    }

    float Along(Vector3 place) => Vector3.Dot(place, direction);

    void MoveTo(float metres)
    {
        front = metres;
        var edge = effect == null ? Vector4.Zero : new(effect.Edge, effect.Foam);
        foreach (var renderer in changing)
            VehicleSurface.MoveFront(renderer.Materials[0], direction, front, edge);
        while (ahead.TryPeek(out var point) && Along(point.Own) <= front)
            effect!.Emit(ahead.Dequeue(), tint);
    }

    /// <summary>Completes a running dissolve at once.</summary>
    public void Finish()
    {
        ahead.Clear();
        run.Complete();
    }

    /// <summary>Cancels the dissolve without its callback and leaves the materials half changed.</summary>
    public void Abandon() => run.Kill();
}
