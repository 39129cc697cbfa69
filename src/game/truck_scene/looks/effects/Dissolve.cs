namespace Zanth.Game;

/// <summary>A front that runs over the parts of a change, with the old look ahead of it and the new one behind.</summary>
sealed class Dissolve
{
    /// <summary>Metres by which the front's tongues and its light reach ahead and behind.</summary>
    const float Fringe = .45f;

    readonly SweepEffect? effect;
    readonly Color tint;
    readonly Vector3 direction;
    readonly List<MeshRenderer> changing;
    readonly Queue<SurfacePoint> ahead;
    readonly Tween run;
    float front;

    /// <param name="shown">Those of the change's renderers that can be seen.</param>
    /// <param name="owner">It ends with this, and tells nobody.</param>
    public Dissolve(LookChange change, List<MeshRenderer> shown, DissoParam way, SweepEffect? effect, Color tint, Thing owner, Action done)
    {
        (this.effect, this.tint) = (effect, tint);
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
        run = Values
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

    /// <summary>To its end at once, if it is still on its way.</summary>
    public void Finish()
    {
        ahead.Clear();
        run.Complete();
    }

    /// <summary>Leaves the materials half done, and tells nobody.</summary>
    public void Abandon() => run.Kill();
}
