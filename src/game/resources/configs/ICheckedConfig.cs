namespace Pelvane;

/// <summary>A mistake in a config.</summary>
/// <param name="Path">The JSON path of the wrong value, such as "data.3.strategy".</param>
public sealed record ConfigFault(string Path, string Message)
{
    public ConfigFault Below(string parent) => this with { Path = $"{parent}.{Path}" };

    public override string ToString() => $"{Path}: {Message}";
}

/// <summary>
/// A config with rules beyond its types. The content build reports each fault with its line, and the game refuses a download with any.
/// </summary>
public interface ICheckedConfig
{
    IEnumerable<ConfigFault> FindFaults();
}
