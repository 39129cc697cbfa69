/*
 * Ties a disposable handle to the life of a scene object: the extension method puts it into the
 * trigger on the component's object, and the trigger's OnDestroy disposes it.
 */
namespace GameFramework.Runtime.Kits.AudioKit.Disposable;

/// <summary>Disposes handles when its scene object is destroyed.</summary>
public sealed class OnDestroyDisposeTrigger : Component
{
    /// <summary>
    /// Being a set, it disposes a handle once even if it was added twice.
    /// </summary>
    readonly HashSet<IDisposable> mDisposables = [];

    public void AddDispose(IDisposable handle) => mDisposables.Add(handle);

    protected override void OnDestroy()
    {
        foreach (var one in mDisposables)
            one.Dispose();
        mDisposables.Clear();
    }
}

public static class IDisposableExtensions
{
    public static void DisposeWhenHostObjectDestroyed(this IDisposable handle, Component component) =>
        component.Object.GetOrAdd<OnDestroyDisposeTrigger>().AddDispose(handle);
}
