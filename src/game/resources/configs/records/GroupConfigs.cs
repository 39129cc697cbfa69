namespace Zanth.Common
{
    /// <summary>The player groups for which each switch is on.</summary>
    [ConfigRecord("UserGroup")]
    public sealed class UserGroupConfig : ConfigWithVersion, ICheckedConfig
    {
        public Dictionary<string, UserGroup> data = [];

        /// <summary>Every value is playable: an unknown group has nobody in it.</summary>
        public IEnumerable<ConfigFault> FindFaults() => [];
    }

    public sealed class UserGroup
    {
        public string? id;
        public List<int> matchGroup = [];
    }

    /// <summary>Countries by the name of their group.</summary>
    [ConfigRecord("CountryGroup")]
    public sealed class CountryGroupConfig : ConfigWithVersion, ICheckedConfig
    {
        public Dictionary<string, CountryGroup> data = [];

        /// <summary>Every value is playable: an unknown country has nobody in it.</summary>
        public IEnumerable<ConfigFault> FindFaults() => [];
    }

    public sealed class CountryGroup
    {
        public string? id;
        public List<string> country = [];
    }
}

namespace Zanth
{
    /// <summary>How many wrenches players of a group gain and pay.</summary>
    [ConfigRecord("WrenchParam")]
    public sealed class WrenchParamConfigData : ConfigWithVersion, ICheckedConfig
    {
        public Dictionary<string, WrenchParamData> data = [];

        public IEnumerable<ConfigFault> FindFaults() =>
            data.SelectMany(static entry => entry.Value.FindFaults().Select(fault => fault.Below($"data.{entry.Key}")));
    }

    /// <summary>The wrench ratios of some player groups. They are in thousandths, one for each range of trucks.</summary>
    public sealed class WrenchParamData
    {
        public string? id;

        /// <summary>The gain ratio does not apply to a player who owns more wrenches than this.</summary>
        public int wrenchLimit;

        /// <summary>The ranges of trucks: "1_3" means the first to the third.</summary>
        public List<string> truckIdArea = [];
        public List<int> refitCostRatio = [];
        public List<int> wrenchUseRatio = [];
        public List<int> wrenchGetRatio = [];
        public List<int> userGroup = [];

        public IEnumerable<ConfigFault> FindFaults()
        {
            if (!truckIdArea.TrueForAll(static area => area.Split('_').All(static number => int.TryParse(number, out _))))
                yield return new(nameof(truckIdArea), "a range of trucks looks like \"1_3\" or \"4\"");
            if (new[] { refitCostRatio, wrenchUseRatio, wrenchGetRatio }.Any(ratios => ratios.Count < truckIdArea.Count))
                yield return new(nameof(truckIdArea), "a range of trucks has no ratio");
        }
    }

    [ConfigRecord("ProfileImageConfig")]
    public sealed class ProfileImgConfig : ConfigWithVersion, ICheckedConfig
    {
        public Dictionary<int, ProfileImgConfigConfigData> data = [];

        /// <summary>Every value is playable: an avatar without a picture shows the placeholder.</summary>
        public IEnumerable<ConfigFault> FindFaults() => [];
    }

    public sealed class ProfileImgConfigConfigData
    {
        public int id;
        public int imgType;
        public string? imgUrl;
    }
}
