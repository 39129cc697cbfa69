namespace Zanth.Game;

/// <summary>Plays a vehicle's install sparkles and finds the effects for its dissolves.</summary>
sealed class TruckEffectController(SceneObject truck)
{
    const int SparklesPerCubicMetre = 40,
        FewestSparkles = 10,
        Glints = 36;

    readonly Particles3D? mFx_install = truck.Transform.Find("Fx_install")?.Object.Get<Particles3D>();
    readonly List<SweepEffect> sweeps = truck.GetAllInChildren<SweepEffect>(inactive: true);

    /// <summary>Finds an effect by name. A missing one logs a warning and gives null.</summary>
    public SweepEffect? Find(string name)
    {
        var found = sweeps.Find(effect => effect.Name == name);
        if (found == null)
            Log.Warning($"{truck.Path}: no effect \"{name}\"");
        return found;
    }

    /// <summary>Lets a finished surface glint here and there, however large it is.</summary>
    public void ShowGlint(IEnumerable<Graphic3D> surface)
    {
        foreach (var point in SurfacePoint.Scatter(surface, Glints))
            mFx_install?.Emit(point.Place, point.Normal, Color.White);
    }

    public void ShowInstallEffect(IEnumerable<Graphic3D> effectTargetMesh)
    {
        foreach (var renderer in effectTargetMesh)
        {
            var size = SurfacePoint.MeshOf(renderer)!.Bounds.Size;
            int count = Math.Max((int)MathF.Ceiling(size.X * size.Y * size.Z * SparklesPerCubicMetre), FewestSparkles);
            foreach (var point in SurfacePoint.Scatter([renderer], count))
                mFx_install?.Emit(point.Place, point.Normal, Color.White);
        }
    }
}
