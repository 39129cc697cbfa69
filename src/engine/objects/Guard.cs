namespace Pelvane;

/// <summary>Runs a callback and logs any exception with its origin, so that one failure does not stop the frame.</summary>
public static class Guard
{
    public static void Run(Component component, string what, Action<Component> call)
    {
        try
        {
            call(component);
        }
        catch (Exception e)
        {
            Log.Error($"{component.Object.Path}: {component.GetType().Name}.{what}", e);
        }
    }

    public static void Run(string what, Action call)
    {
        try
        {
            call();
        }
        catch (Exception e)
        {
            Log.Error(what, e);
        }
    }
}
