using Newtonsoft.Json;
using Zanth;
using Zanth.Common;

namespace Pelvane.Content;

/// <summary>What the game reads each config into: a name that its record does not have is a slip of the pen.</summary>
static class ConfigRecords
{
    /// <summary>By name, or by folder where all files are alike.</summary>
    static readonly Dictionary<string, Type> records = new()
    {
        ["AbConfig"] = typeof(AbConfig),
        ["AssetManifestConfig"] = typeof(AssetManifestConfig),
        ["CountryGroup"] = typeof(CountryGroupConfig),
        ["DiceConfig"] = typeof(DiceConfig),
        ["DynamicParam"] = typeof(DynamicParamConfigData),
        ["GarageConfig"] = typeof(GarageConfig),
        ["GarageDecorationConfig"] = typeof(GarageDecorationConfig),
        ["GarageDecorationUpdateConfig"] = typeof(GarageDecorationUpdateConfig),
        ["GarageLevelRewardConfig"] = typeof(GarageLevelRewardConfig),
        ["GarageSkinActivityConfig"] = typeof(GarageSkinActivityConfig),
        ["Global"] = typeof(GlobalConfig),
        ["ProfileImageConfig"] = typeof(ProfileImgConfig),
        ["RaceConfig"] = typeof(RaceConfig),
        ["TruckListAvatarConfig"] = typeof(TruckListAvatarConfig),
        ["TruckRegion"] = typeof(TruckRegionConfig),
        ["TruckSequence"] = typeof(TruckSequenceConfig),
        ["UserGroup"] = typeof(UserGroupConfig),
        ["WrenchParam"] = typeof(WrenchParamConfigData),
        ["common/photo"] = typeof(PhotoConfig),
        ["common/pushMap"] = typeof(PushMapConfigData),
        ["actionConfig"] = typeof(GameVictoryAniData),
        ["configVersion"] = typeof(VersionConfig),
        ["journeyMaps1"] = typeof(PushMapLevelConfig),
        ["role"] = typeof(RoleConfigData),
        ["themeBg"] = typeof(ThemeConfigData),
        ["themeCardBack"] = typeof(ThemeConfigData),
        ["themeCardFace"] = typeof(ThemeConfigData),
    };

    static readonly JsonSerializerSettings strict = new() { MissingMemberHandling = MissingMemberHandling.Error };

    public static void Check(string name, SourceFile file, Problems problems)
    {
        if (records.TryGetValue(name, out var record) || records.TryGetValue(Path.GetDirectoryName(name)!, out record))
            Check(record, file, problems);
    }

    public static void Check(Type record, SourceFile file, Problems problems)
    {
        try
        {
            JsonConvert.DeserializeObject(file.Text, record, strict);
        }
        catch (JsonSerializationException e)
        {
            problems.Error(file.Path, e.LineNumber, e.Message);
        }
        catch (JsonReaderException e)
        {
            problems.Error(file.Path, e.LineNumber, e.Message);
        }
    }
}
