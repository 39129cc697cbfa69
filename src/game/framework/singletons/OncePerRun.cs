namespace Pelvane;

/// <summary>A class of which each run of the game has one object. It is created at the first use, with a constructor that nobody else calls.</summary>
public abstract class OncePerRun<T>
    where T : OncePerRun<T>
{
    static readonly PerRun<T> made = new(static () => (T)Activator.CreateInstance(typeof(T), nonPublic: true)!);

    public static T instance => made.Value;
}
