/*
 * Binds a component's method by name and calls it through reflection when a signal is raised,
 * skipping components that are no longer alive.
 */
using System.Reflection;

namespace Pelvane;

/// <summary>An event listener declared in a template: a component's method and its arguments.</summary>
/// <param name="arguments">The fixed arguments. Null passes the signal's value.</param>
public sealed class BoundCall(Component target, string method, object?[]? arguments)
{
    MethodInfo? found;

    public Component Target { get; } = target;
    public string Method { get; } = method;
    public object?[]? Arguments { get; } = arguments;

    /// <summary>
    /// Parameter types are not compared, so among overloads with equally many parameters the first
    /// one listed wins.
    /// </summary>
    public static MethodInfo? Find(Type type, string method, int arguments) =>
        type.GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.FlattenHierarchy)
            .FirstOrDefault(m => m.Name == method && m.GetParameters().Length == arguments);

    internal void Invoke(object? value = null)
    {
        if (!Target.IsAlive())
            return;
        // Null looks for a method with one parameter, even if the signal has no value; an empty
        // array looks for one with none.
        var given = Arguments ?? [value];
        found ??= Find(Target.GetType(), Method, given.Length) ?? throw new MissingMethodException(Target.GetType().Name, Method);
        try
        {
            found.Invoke(Target, given);
        }
        catch (TargetInvocationException e)
        {
            // Reflection wraps what the listener threw, so the inner exception is logged, and the
            // signal's next listeners still run.
            Log.Error($"{Target.Object.Path}: {Target.GetType().Name}.{Method}", e.InnerException!);
        }
    }
}
