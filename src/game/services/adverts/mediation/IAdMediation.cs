using static Sdk.Ad.AdSdkDef_Zanth;

namespace Sdk.Ad;

/// <summary>What the game needs of a source of adverts. <see cref="HouseAds"/> is the one that ships.</summary>
public interface IAdMediation
{
    /// <summary>Starts the source. It calls the listener on the main thread only, and never from within one of these methods.</summary>
    void Initialize(AdMediationSettings settings, IAdMediationListener listener);

    void SetHasUserConsent(bool consents);

    /// <summary>Loads one rewarded advert or interstitial.</summary>
    void Load(ENUM_AD_TYPE_Zanth type, string unitId);

    bool IsReady(ENUM_AD_TYPE_Zanth type);

    /// <summary>Shows the loaded advert over the whole game, and pauses the game meanwhile.</summary>
    void Show(ENUM_AD_TYPE_Zanth type);

    /// <summary>Creates the hidden banner at the bottom of the window. It refreshes itself.</summary>
    void CreateBanner(string unitId);

    void SetBannerVisible(bool visible);

    /// <summary>Opens the source's own screen for developers, which tells the state of its adverts.</summary>
    void ShowMediationDebugger();
}

public interface IAdMediationListener
{
    void OnInitialized();
    void OnLoaded(ENUM_AD_TYPE_Zanth type, AdInfo ad);
    void OnLoadFailed(ENUM_AD_TYPE_Zanth type, AdError error);

    /// <summary>A full-screen advert has appeared, or the banner has expanded.</summary>
    void OnDisplayed(ENUM_AD_TYPE_Zanth type, AdInfo ad);
    void OnDisplayFailed(ENUM_AD_TYPE_Zanth type, AdInfo ad, AdError error);

    /// <summary>A full-screen advert has closed, or the banner has collapsed.</summary>
    void OnHidden(ENUM_AD_TYPE_Zanth type, AdInfo ad);
    void OnRewardReceived(AdInfo ad);
    void OnClicked(ENUM_AD_TYPE_Zanth type, AdInfo ad);
    void OnReviewCreativeIdGenerated(ENUM_AD_TYPE_Zanth type, AdInfo ad, string id);
    void OnRevenuePaid(ENUM_AD_TYPE_Zanth type, AdInfo ad);
}

public sealed record AdMediationSettings(string SdkKey, string UserId, bool IsVerbose);

/// <param name="Revenue">What one impression earns, in US dollars. It is negative when the source does not know.</param>
public sealed record AdInfo(string Network, string UnitId, string Format, string CreativeId, double Revenue, string Precision)
{
    public const string Currency = "USD";
}

public sealed record AdError(string Code, string Message);
