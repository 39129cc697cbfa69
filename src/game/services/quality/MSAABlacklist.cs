namespace Zanth.Common;

/// <summary>One entry of the MSAA blacklist: a device model, an operating system, or a combination of both.</summary>
public sealed class MSAABlacklistParam
{
    public int id;
    public string? deviceModel,
        operatingSystem;

    internal bool Is(string model, string system) =>
        (!string.IsNullOrEmpty(deviceModel) || !string.IsNullOrEmpty(operatingSystem))
        && (string.IsNullOrEmpty(deviceModel) || deviceModel == model)
        && (string.IsNullOrEmpty(operatingSystem) || operatingSystem == system);
}

[ConfigRecord(LevelRes_Zanth.MSAABlacklist)]
public sealed class MSAABlacklist : ConfigWithVersion, ICheckedConfig
{
    public Dictionary<string, MSAABlacklistParam>? data;

    public bool IsInBlacklist(string deviceModel, string operatingSystem) =>
        data?.Values.Any(row => row.Is(deviceModel, operatingSystem)) == true;

    /// <summary>Every value is playable: an unknown device is nobody's.</summary>
    public IEnumerable<ConfigFault> FindFaults() => [];
}
