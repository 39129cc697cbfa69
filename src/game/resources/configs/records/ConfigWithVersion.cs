namespace Zanth.Common;

/// <summary>What every config holds: three numbers with points between them.</summary>
public class ConfigWithVersion
{
    public string? version;
}
