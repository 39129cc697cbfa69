/*
 * Keeps used crates and props for reuse, so that a view is built only when the pool yields none.
 * Take fetches or builds an object and calls Spawn, which readies it under its new parent; UnSpawn
 * stops, hides and caches it for a later Take. What one use changes on a view must be reset on
 * this path or by the next user.
 */
namespace Zanth.Cargo;

/// <summary>A pooled instance of a template. It lies below the pack panel, which empties the pools when it opens and closes.</summary>
public abstract class CargoPooledObject<TView>(string pool, string template, Transform parent)
    where TView : Component
{
    protected TView View { get; } =
        ResLoad_Zanth
            .InstanceZanth.GetAssetCache_Zanth_Zanth<SceneObject>(template, AssetBundleRes.CargoAb)!
            .Instantiate(parent)
            .Get<TView>()!;

    protected virtual void Spawn(Transform newParent)
    {
        View.Transform.SetParent(newParent, keepWorld: false);
        // A prop whose reward animation was cut short can come back at another scale, even 0.
        View.Transform.LocalScale = Vector3.One;
        View.Object.SetActive(true);
    }

    /// <summary>Hides the object and returns it to its pool.</summary>
    public virtual void UnSpawn()
    {
        // A tween left running could go on changing the view after its next Take.
        Engine.Tweens.KillBelow(View.Object);
        View.Object.SetActive(false);
        GameSimplePool.instance.CacheItem(pool, this);
    }
}

public sealed class CargoBaseObjectItem(Transform parent)
    : CargoPooledObject<CargoItem>(GameSimplePoolCode.CargoBaseObjectItem, PrefabRes_Zanth.CARGO_ITEM, parent)
{
    public CargoItem cargoItem => View;

    public static CargoBaseObjectItem Take(Transform parent)
    {
        var item = GameSimplePool.instance.GetItem(GameSimplePoolCode.CargoBaseObjectItem) as CargoBaseObjectItem ?? new(parent);
        item.Spawn(parent);
        return item;
    }

    public override void UnSpawn()
    {
        // Runs before the base call, which puts the item into the pool.
        cargoItem.OnRecycle();
        base.UnSpawn();
    }
}

public sealed class CargoBaseObjectProp(Transform parent)
    : CargoPooledObject<CargoProp>(GameSimplePoolCode.CargoBaseObjectProp, PrefabRes_Zanth.CARGO_PROP, parent)
{
    public CargoProp cargoProp => View;

    public static CargoBaseObjectProp Take(Transform parent)
    {
        var prop = GameSimplePool.instance.GetItem(GameSimplePoolCode.CargoBaseObjectProp) as CargoBaseObjectProp ?? new(parent);
        prop.Spawn(parent);
        return prop;
    }

    protected override void Spawn(Transform newParent)
    {
        base.Spawn(newParent);
        View.Transform.SetLast();
        // The reward animation ends at alpha 0, so a reused prop would stay invisible.
        cargoProp.canvasGroup.Alpha = 1;
    }
}
