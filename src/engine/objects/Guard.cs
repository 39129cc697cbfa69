namespace Pelvane;

/// <summary>An error in one component, routine or handler is logged with its place; the others and the frame go on.</summary>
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
