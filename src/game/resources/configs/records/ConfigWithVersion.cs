namespace Zanth.Common;

/// <summary>Base class of every config. Its version has three parts, such as "1.0.4".</summary>
public class ConfigWithVersion
{
    public string? version;
}
