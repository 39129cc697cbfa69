/*
 * Creates objects from a type known at run time, either with constructor arguments or through a
 * hidden parameterless constructor. The generic overloads cast the result, and the overloads with
 * an action run it on the finished object.
 */
using System.Reflection;

namespace GameFramework.Runtime.Kits.PoolKit.Pool;

/// <summary>Creates objects by reflection.</summary>
public static class ObjectFactory
{
    public static object Create(Type type, params object?[] constructorArgs) => Activator.CreateInstance(type, constructorArgs)!;

    public static T Create<T>(params object?[] constructorArgs) => (T)Create(typeof(T), constructorArgs);

    /// <summary>
    /// A public parameterless constructor does not count: the search covers non-public ones, and
    /// the method throws if there is none. An exception from the constructor itself arrives
    /// unwrapped.
    /// </summary>
    public static object CreateNonPublicConstructorObject(Type type) =>
        type.GetConstructor(BindingFlags.Instance | BindingFlags.NonPublic, []) is { } hidden
            ? hidden.Invoke(BindingFlags.DoNotWrapExceptions, null, [], null)
            : throw new MissingMethodException("Non-Public Constructor() not found! in " + type.FullName);

    public static T CreateNonPublicConstructorObject<T>() => (T)CreateNonPublicConstructorObject(typeof(T));

    [Unused]
    public static object CreateWithInitialAction(Type type, Action<object>? onObjectCreate, params object?[] constructorArgs)
    {
        object made = Create(type, constructorArgs);
        // Runs after the constructor has finished, so the action may overwrite what it set.
        onObjectCreate?.Invoke(made);
        return made;
    }

    [Unused]
    public static T CreateWithInitialAction<T>(Action<T>? onObjectCreate, params object?[] constructorArgs)
    {
        var made = Create<T>(constructorArgs);
        onObjectCreate?.Invoke(made);
        return made;
    }
}
