namespace Pelvane;

/// <summary>
/// Two families of services live side by side and share no instance. A family is known by the attribute that names a place in
/// the scenes, and by what its services hear once they exist.
/// </summary>
interface IServiceFamily
{
    static abstract string? PathOf(Type service);
    static abstract void Init(object service);
}
