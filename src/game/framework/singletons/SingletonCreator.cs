/*
 * Connects one family of singletons to the shared creation code. ServiceMaker asks TovakFamily for
 * a component's scene path and, once the object is found or made, runs OnSingletonInit through it.
 * The explicit creators below bypass Service, so their result isn't stored as the Instance.
 */
namespace Tovak.Framework;

/// <summary>The callback that a singleton receives after it is created.</summary>
public interface ISingleton
{
    void OnSingletonInit();
}

/// <summary>The scene path of a singleton component, such as "UIRoot/Manager".</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class MonoSingletonPathAttribute(string pathInHierarchy) : Attribute
{
    public string PathInHierarchy { get; } = pathInHierarchy;
}

sealed class TovakFamily : IServiceFamily
{
    /// <summary>
    /// An inherited attribute counts too. Null makes ServiceMaker name the host object after the
    /// class.
    /// </summary>
    public static string? PathOf(Type service) =>
        ((MonoSingletonPathAttribute?)Attribute.GetCustomAttribute(service, typeof(MonoSingletonPathAttribute)))?.PathInHierarchy;

    public static void Init(object service) => ((ISingleton)service).OnSingletonInit();
}

/// <summary>Creates singletons explicitly. Usually their Instance property does it on first use.</summary>
public static class SingletonCreator
{
    [Unused]
    public static T CreateSingleton<T>()
        where T : class, ISingleton => ServiceMaker<TovakFamily>.Create<T>();

    [Unused]
    public static T CreateMonoSingleton<T>()
        where T : Component, ISingleton => ServiceMaker<TovakFamily>.Create<T>();

    [Unused]
    public static T CreateNonPublicConstructorObject<T>()
        where T : class => ObjectFactory.CreateNonPublicConstructorObject<T>();

    /// <summary>
    /// Adds a new component without looking for an existing one. With a null or empty path, a class
    /// Hud gets a new object named "Singleton of Hud".
    /// </summary>
    [Unused]
    public static T CreateComponentOnHostObject<T>(string? path, bool dontDestroy)
        where T : Component => HostObjects.MakeAt<T>(path, dontDestroy);

    [Unused]
    public static SceneObject? FindHostObject(string? path, bool build, bool dontDestroy) => HostObjects.Find(path, build, dontDestroy);

    /// <summary>
    /// Names before index are skipped: with index 1, "UIRoot/Manager" starts at "Manager".
    /// </summary>
    [Unused]
    public static SceneObject? FindHostObject(SceneObject? root, IReadOnlyList<string> subPath, int index, bool build, bool dontDestroy) =>
        HostObjects.Find(root, subPath, index, build, dontDestroy);
}
