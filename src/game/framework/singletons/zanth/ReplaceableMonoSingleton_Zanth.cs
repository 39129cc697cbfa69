/*
 * Gives other code read access to the inherited instance and creation time.
 */
namespace Zanth.DesignPatterns.Singleton;

public abstract class ReplaceableMonoSingleton_Zanth<T> : Replaceable<T>
    where T : ReplaceableMonoSingleton_Zanth<T>
{
    public static T InstanceZanth => Newest;
    public float InitializationTime_Zanth => CreationTime;
}
