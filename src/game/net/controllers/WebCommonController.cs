/*
 * Runs the registration methods marked with RegistersHandlers whenever an instance is created, so
 * a feature adds its requests without touching the constructor. Post and Report are the shared
 * helpers for sending them.
 */
using System.Reflection;

/// <summary>Sends the account requests and the game's reports.</summary>
public sealed partial class WebCommonController : ServerController
{
    /// <summary>
    /// Looked up once and sorted by name, because reflection guarantees no order.
    /// </summary>
    static readonly MethodInfo[] registrations =
    [
        .. typeof(WebCommonController)
            .GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)
            .Where(static method => method.IsDefined(typeof(RegistersHandlersAttribute)))
            .OrderBy(static method => method.Name, StringComparer.Ordinal),
    ];

    public WebCommonController()
    {
        foreach (var register in registrations)
            register.CreateDelegate<Action>(this)();
    }

    static void Post(WebCommand command) => WebManager.Instance.Post(command, ENUM_LOADING_TYPE.loading_none);

    /// <summary>Creates a request whose response is ignored.</summary>
    static WebCommand Report(string path) => new(path, null);
}
