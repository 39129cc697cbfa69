/*
 * Loads the config "CountryGroup" on creation and on each refresh, and answers lookups from that
 * copy.
 */
namespace Zanth;

public static class CountryGroupConst
{
    public const string levelT4CountryGroup = nameof(levelT4CountryGroup);
}

/// <summary>Looks up the countries of a named country group.</summary>
public sealed class CountryGroupFunc : Singleton<CountryGroupFunc>
{
    CountryGroupConfig? mCountryGroupConfig;

    CountryGroupFunc() => RefreshConfigData();

    public void RefreshConfigData() => mCountryGroupConfig = ConfigFunc.instance.LoadConfig<CountryGroupConfig>("CountryGroup");

    /// <summary>
    /// Without a config or a matching group, the list is empty, not null.
    /// </summary>
    public List<string> GetCountryGroupDataById(string id) => mCountryGroupConfig?.data?.GetValueOrDefault(id)?.country ?? [];
}
