/*
 * Ends event listening for many handles at once, either when a scene object is destroyed or when a
 * holder asks for it. UnRegisterWhenHostObjectDestroyed stores the handle in a trigger component
 * on the host, whose OnDestroy unregisters what it holds; Hear adds the registration itself. With
 * IUnRegisterList the owner decides: handles stay in its list until it calls UnRegisterAll.
 */
namespace GameFramework.Runtime.Base.UnRegister;

/// <summary>Removes event listeners when its scene object is destroyed.</summary>
public sealed class UnRegisterOnDestroyTrigger : Component
{
    readonly HashSet<IUnRegister> mUnRegisters = [];

    public void AddUnRegister(IUnRegister unRegister) => mUnRegisters.Add(unRegister);

    [Unused]
    public void RemoveUnRegister(IUnRegister unRegister) => mUnRegisters.Remove(unRegister);

    protected override void OnDestroy()
    {
        foreach (var one in mUnRegisters)
            one.UnRegister();
        mUnRegisters.Clear();
    }
}

public static class UnRegisterExtension
{
    /// <summary>
    /// Returns the same handle, so the caller can still stop listening earlier. The trigger's later
    /// call then does nothing.
    /// </summary>
    public static IUnRegister UnRegisterWhenHostObjectDestroyed(this IUnRegister unRegister, SceneObject host)
    {
        host.GetOrAdd<UnRegisterOnDestroyTrigger>().AddUnRegister(unRegister);
        return unRegister;
    }

    /// <summary>Listens to an event until the component's object is destroyed.</summary>
    public static void Hear<TEvent>(this Component component, Action<TEvent> handler) =>
        GameArchitecture.Interface.RegisterEvent(handler).UnRegisterWhenHostObjectDestroyed(component.Object);
}

/// <summary>Collects the handles of event listeners, to remove them all at once.</summary>
public interface IUnRegisterList
{
    List<IUnRegister> UnregisterList { get; }
}

public static class IUnRegisterListExtension
{
    public static void AddToUnregisterList(this IUnRegister unRegister, IUnRegisterList holder) => holder.UnregisterList.Add(unRegister);

    public static void UnRegisterAll(this IUnRegisterList holder)
    {
        foreach (var one in holder.UnregisterList)
            one.UnRegister();
        // Emptied so that the holder can collect new handles and use the list again.
        holder.UnregisterList.Clear();
    }
}
