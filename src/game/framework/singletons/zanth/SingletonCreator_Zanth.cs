/*
 * Supplies the second singleton family with its own callback, path attribute and creators. Service
 * and ServiceMaker are generic over the family, so ZanthFamily alone decides which attribute is
 * read and which callback runs, and instances are held apart from those of TovakFamily.
 */
namespace Zanth.DesignPatterns.Singleton;

/// <summary>The callback that a singleton receives after it is created.</summary>
public interface ISingleton_Zanth
{
    void OnSingletonInit_Zanth();
}

/// <summary>The scene path of a singleton component, such as "UIRoot/Manager".</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class MonoSingletonPathAttribute_Zanth(string pathInHierarchy) : Attribute
{
    public string PathInHierarchy_Zanth { get; } = pathInHierarchy;
}

sealed class ZanthFamily : IServiceFamily
{
    public static string? PathOf(Type service) =>
        (
            (MonoSingletonPathAttribute_Zanth?)Attribute.GetCustomAttribute(service, typeof(MonoSingletonPathAttribute_Zanth))
        )?.PathInHierarchy_Zanth;

    /// <summary>
    /// The cast needs the service to implement ISingleton_Zanth, which the constraints on the
    /// creators and holders ensure.
    /// </summary>
    public static void Init(object service) => ((ISingleton_Zanth)service).OnSingletonInit_Zanth();
}

/// <summary>Creates singletons explicitly. Usually their Instance property does it on first use.</summary>
public static class SingletonCreator_Zanth
{
    /// <summary>
    /// Service is not involved, so each call constructs another plain object and initialises it.
    /// </summary>
    [Unused]
    public static T CreateSingleton_Zanth<T>()
        where T : class, ISingleton_Zanth => ServiceMaker<ZanthFamily>.Create<T>();

    /// <summary>
    /// A component already in a scene is returned instead of a new one, but its init callback runs
    /// on each call.
    /// </summary>
    [Unused]
    public static T CreateMonoSingleton_Zanth<T>()
        where T : Component, ISingleton_Zanth => ServiceMaker<ZanthFamily>.Create<T>();

    [Unused]
    public static T CreateNonPublicConstructorObject_Zanth<T>()
        where T : class => ObjectFactory.CreateNonPublicConstructorObject<T>();

    [Unused]
    public static T CreateComponentOnHostObject_Zanth<T>(string? path, bool dontDestroy)
        where T : Component => HostObjects.MakeAt<T>(path, dontDestroy);

    [Unused]
    public static SceneObject? FindHostObject_Zanth(string? path, bool build, bool dontDestroy) =>
        HostObjects.Find(path, build, dontDestroy);

    /// <summary>
    /// A null root makes the name at index a search in all scenes. With build false, the first
    /// missing name ends the walk with null.
    /// </summary>
    [Unused]
    public static SceneObject? FindHostObject_Zanth(
        SceneObject? root,
        IReadOnlyList<string> subPath,
        int index,
        bool build,
        bool dontDestroy
    ) => HostObjects.Find(root, subPath, index, build, dontDestroy);
}
