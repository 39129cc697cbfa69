/*
 * Gives code one spelling for each bundle name, so that loading, downloading and lookup agree on
 * the same string. Resident picks eight of these names as a list, and Of goes the other way, from
 * an asset path to its bundle. Of answers "" itself for an empty path or one that starts with a
 * slash, and hands any other path to AssetPath.BundleOf.
 */
namespace Zanth;

/// <summary>Names of bundles.</summary>
public static class AssetBundleRes
{
    /// <summary>
    /// The value includes the ".ab" ending, so compare it with full file names and not with a bare
    /// name such as "config".
    /// </summary>
    public const string ConfigAb = "config.ab";
    public const string LanguageAb = "language.ab";
    public const string FontAb = "font.ab";
    public const string ShaderAb = "shader.ab";
    public const string CardAb = "card.ab";
    public const string BackgroundAb = "background.ab";
    public const string TruckAb = "truck.ab";
    public const string CommonAb = "common.ab";
    public const string ReefaAb = "reefa.ab";
    public const string StripIconAb = "strip_icon.ab";
    public const string TruckHouseAb = "truck_house.ab";
    public const string TruckHouseOutSideAb = "truck_house_outside.ab";
    public const string GarageAb = "garage.ab";
    public const string Garage1Ab = "garage_1.ab";
    public const string Garage2Ab = "garage_2.ab";
    public const string Garage3Ab = "garage_3.ab";
    public const string RaceAb = "race.ab";
    public const string RaceConfigAb = "race_config.ab";
    public const string RaceSceneAb = "race_scene.ab";
    public const string LoadingAb = "loading.ab";
    public const string BlockAb = "block.ab";
    public const string CargoAb = "cargo.ab";

    /// <summary>These bundles stay loaded for the whole run.</summary>
    public static IReadOnlyList<string> Resident { get; } =
    [ConfigAb, LanguageAb, FontAb, ShaderAb, CardAb, BackgroundAb, CommonAb, TruckAb];

    /// <summary>Returns the name of the bundle that contains a path, or "" when the path names none.</summary>
    public static string Of(string path) => path.Length == 0 || path[0] == '/' ? "" : AssetPath.BundleOf(path);
}
