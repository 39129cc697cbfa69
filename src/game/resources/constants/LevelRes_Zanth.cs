/*
 * Collects the string keys by which configs, config groups and scenes are looked up. The keys are
 * plain constants in three independent classes, one for each kind of lookup. Since the strings
 * must match names outside the code, changing a value changes which data or scene is requested.
 */
namespace Zanth.Common;

/// <summary>Names of the deal pools and of other configs.</summary>
public static class LevelRes_Zanth
{
    /// <summary>
    /// From here to NoOperationTime the values are written out, because they differ from the
    /// constants' names. Renaming one of these constants therefore leaves its key as it was.
    /// </summary>
    public const string FixedLevels_Zanth = "fixedLevels";
    public const string GuideLevels_Zanth = "guideLevels";
    public const string RandomLevels_Zanth = "randomLevels";
    public const string NewDealLevels3_Zanth = "newDealLevels3";
    public const string NewDealLevels2_Zanth = "newDealLevels2";
    public const string DailyLevels_Zanth = "dailyLevels";
    public const string Draw3RandomLevels_Zanth = "draw3RandomLevels";
    public const string Draw3NewDealLevels_Zanth = "draw3NewDealLevels";
    public const string Draw3DailyLevels_Zanth = "draw3DailyLevels";
    public const string ProtectLevels_Zanth = "protectLevels";
    public const string StripLevels_Zanth = "stripLevels";
    /// <summary>
    /// The first map config has no number in its constant but a 1 in its value; the next three
    /// carry the same number in both.
    /// </summary>
    public const string PushMapLevels_Zanth = "journeyMaps1";
    public const string PushMapLevels2_Zanth = "journeyMaps2";
    public const string PushMapLevels3_Zanth = "journeyMaps3";
    public const string PushMapLevels4_Zanth = "journeyMaps4";
    public const string DynamicDifficulty = "dynamicLevel";
    public const string NoOperationTime = "NoOperationTimeConfig";

    /// <summary>
    /// From here on the key is the constant's own name: nameof(WrenchParam) gives "WrenchParam".
    /// Renaming such a constant also changes the key, so replace nameof with the old text if only
    /// the identifier should change.
    /// </summary>
    public const string WrenchParam = nameof(WrenchParam);
    public const string Global = nameof(Global);
    public const string UserGroup = nameof(UserGroup);
    public const string MSAABlacklist = nameof(MSAABlacklist);
    public const string TruckColor = nameof(TruckColor);
    public const string TruckPart = nameof(TruckPart);
    public const string TruckRegion = nameof(TruckRegion);
    public const string TruckStepCost = nameof(TruckStepCost);
    public const string TruckStepConfig = nameof(TruckStepConfig);
    public const string TruckTheme = nameof(TruckTheme);
    public const string TruckListAvatar = nameof(TruckListAvatar);
    public const string DiceConfig = nameof(DiceConfig);
    public const string GarageAbConfig = nameof(GarageAbConfig);
    public const string GarageDecorationUpdateConfig = nameof(GarageDecorationUpdateConfig);
    public const string GarageLevelRewardConfig = nameof(GarageLevelRewardConfig);
    public const string AssetManifestConfig = nameof(AssetManifestConfig);
    public const string DynamicParam = nameof(DynamicParam);
}

/// <summary>The groups of the server's config index, and the configs of the common group.</summary>
public static class ConfigRes_Zanth
{
    /// <summary>
    /// The value is the key, not the constant's name: PhotoVersionConfig_Zanth, for example, stands
    /// for "photo".
    /// </summary>
    public const string Klondike_Zanth = "klondike";
    public const string Common_Zanth = "common";
    public const string PhotoVersionConfig_Zanth = "photo";
    public const string PushMapVersionConfig_Zanth = "pushMap";
    public const string StripVersionConfig_Zanth = "strip";
    /// <summary>
    /// Unlike the short group names above, this is the name of a single config.
    /// </summary>
    public const string BlockParamConfig = "BlockParamConfig";
}

/// <summary>
/// Names of the scenes, without a folder or an ending. Several differ from their constants, so
/// refer to a scene through these and not by a guessed name.
/// </summary>
public static class SceneRes
{
    public const string Start = "KlondikeStart";
    /// <summary>
    /// The space and the 2 are part of the scene's name.
    /// </summary>
    public const string Truck = "Pelvane 2";
    public const string Game = "KlondikeGame";
    public const string TruckDisplay = "PelvaneOutside";
    public const string Empty = "KlondikeEmpty";
    public const string Race = "KlondikeRace";
    public const string BlockGame = "BlockGame";
}
