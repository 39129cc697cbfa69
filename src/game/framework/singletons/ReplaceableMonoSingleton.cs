/*
 * Makes the inherited instance and creation time readable outside the class hierarchy.
 */
namespace Tovak.Framework;

public abstract class ReplaceableMonoSingleton<T> : Replaceable<T>
    where T : ReplaceableMonoSingleton<T>
{
    public static T Instance => Newest;
    public float InitializationTime => CreationTime;
}
