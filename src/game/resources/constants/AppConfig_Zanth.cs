namespace Zanth.Common;

public enum AccountType
{
    UnKnow,
    Guest,
    Facebook,
    Apple,
}

/// <summary>The build's identity, and the defaults that apply until the server sends its own.</summary>
public static class AppConfig_Zanth
{
    /// <summary>The version that stands in Directory.Build.props.</summary>
    public static readonly string ClientVersion = typeof(AppConfig_Zanth).Assembly.GetName().Version!.ToString(3);

    public const string Channel = "Google";
    public const int GameID = 22;
    public const int GameType = 2;
    public const string AppId = "com.tovak.pelvane";

    /// <summary>The name of the manifest bundle, which lists the shipped bundles.</summary>
    public const string PlatFromName = "Android";
    public const bool isDebug = false;

    static readonly PerRun<AdsConfig> ads = new(() => new());
    static readonly PerRun<CommonConfig> common = new(() => new() { showBeautyBg = 1 });

    public static AdsConfig AdsConfigDefault => ads.Value;
    public static CommonConfig CommonConfig => common.Value;

    /// <summary>The defaults of the remote configuration. While there are none, it is never fetched.</summary>
    public static IReadOnlyDictionary<string, object> FirebaseConfig { get; } = new Dictionary<string, object>();

    /// <summary>The account providers that a player can sign in with.</summary>
    public static IReadOnlyList<AccountType> SupportAccountList { get; } = [AccountType.Facebook];

    /// <summary>Compares versions: 0 when they are equal, 1 when the first is newer, 2 when the second is.</summary>
    public static int CompareVersion(string first, string second) =>
        AssetBundleUtility.CompareVersions(first, second) is var order and >= 0 ? order : 2;
}
