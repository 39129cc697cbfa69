namespace Pelvane;

/// <summary>
/// There are two families of singleton base classes, which share no instances. They differ in the attribute that gives a component's scene
/// path and in the initialisation callback.
/// </summary>
interface IServiceFamily
{
    static abstract string? PathOf(Type service);
    static abstract void Init(object service);
}
