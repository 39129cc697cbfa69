/*
 * Plays a sound and emits sparks from the surfaces of the placed object, once an edit has changed
 * the point. Each suitable mesh borrows its own effect object from a pool shared by all points and
 * gives it back after two seconds.
 */
namespace Garage;

// This part lets a newly placed decoration sparkle.
partial class DecorationPoint
{
    public const string SparkleTemplate = "truck/Art/Fx/Preb/Fx_install_world_space";
    const string SparklePool = "Decoration_Fx_install",
        SparkleSound = "common/sound/truck/step_complete.mp3";
    const float SparkleSeconds = 2;
    const int SparksPerCubicMetre = 40,
        FewestSparks = 10;

    public void ShowInstallEffect()
    {
        // A decoration that only repaints the point has no object, so it gets neither sound nor
        // sparks.
        if (!mDecoration.IsAlive())
            return;
        AudioKit.PlaySound(SparkleSound);
        foreach (var renderer in mDecoration.GetAllInChildren<MeshRenderer>())
            if (renderer.Mesh != null && !renderer.Materials.Exists(static material => material.Shader.Contains(SurfaceShaders.Unlit)))
                Sparkle(renderer);
    }

    /// <summary>Returns the number of sparks for a mesh of a size in metres. A flat mesh counts as half a metre thick.</summary>
    public static int SparkCount(Vector3 size)
    {
        // A panel of 2 by 1 by 0.1 counts as 2 * 1 * 0.5 = 1 cubic metre and gets 40 sparks. A
        // tiny mesh counts as 0.125, which gives 5 and is raised to 10.
        var thick = Vector3.Max(size, new(.5f));
        return Math.Max(FewestSparks, (int)MathF.Ceiling(thick.X * thick.Y * thick.Z * SparksPerCubicMetre));
    }

    void Sparkle(MeshRenderer renderer)
    {
        var effect = TakeEffect();
        effect.Transform.SetParent(Transform, keepWorld: false);
        // A pooled effect still carries the place of its last use, so scale and position are set
        // anew.
        effect.Transform.LocalScale = Vector3.One;
        effect.Transform.Position = renderer.Transform.Position;
        effect.SetActive(true);
        var particles = effect.Transform.Child(0).Object.Get<Particles3D>()!;
        particles.Size = PointId is GarageDef.WALL_ID or GarageDef.FLOOR_ID ? new(.3f, .45f) : new(.15f, .3f);
        foreach (var spot in SurfacePoint.Scatter([renderer], SparkCount(renderer.Mesh!.Bounds.Size * renderer.Transform.WorldScale)))
            particles.Emit(spot.Place, spot.Normal, Color.White);
        Engine.Tweens.Call(SparkleSeconds, () => CacheOneEffect(effect), this);
    }

    /// <summary>
    /// An empty pool or a destroyed effect fails the pattern, and a new one is made.
    /// </summary>
    static SceneObject TakeEffect() =>
        GameSimplePool.instance.GetItem(SparklePool) is SceneObject { Destroyed: false } cached
            ? cached
            : ResLoad_Zanth.InstanceZanth.GetAssetCache_Zanth_Zanth<SceneObject>(SparkleTemplate)!.Instantiate();

    public void CacheOneEffect(SceneObject effect)
    {
        effect.SetActive(false);
        // Under the pool's object, the effect no longer depends on the life of this point.
        effect.Transform.SetParent(UIRoot.Instance.ObjectPool.Transform, keepWorld: false);
        GameSimplePool.instance.CacheItem(SparklePool, effect);
    }
}
