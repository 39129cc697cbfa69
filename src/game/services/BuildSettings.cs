namespace Pelvane;

/// <summary>
/// Reads the ids and keys of outside services, which a build may put into its runtime configuration as "Pelvane.NAME". None of them is in
/// the source, and the local services need none.
/// </summary>
static class BuildSettings
{
    public static string Get(string name, string fallback = "") => AppContext.GetData($"Pelvane.{name}") as string ?? fallback;
}
