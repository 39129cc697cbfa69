/*
 * Holds preference keys. HallStorageModel opens its advert counters, revenue and advert switch
 * under four of them, so changing a string would lose saved values.
 */
namespace Zanth;

partial class DataKeyConst
{
    public const string HALL_INTERSTITIAL_AD_PLAYED = "_HALL_INTERSTITIAL_AD_PLAY ED",
        HALL_REWARD_AD_PLAYED = "_HALL_REWARD_AD_PLAYED",
        HALL_FIRST_DAY_INTERSTITIAL_REVENUE = "_HALL_FIRST_DAY_INTERSTITIAL_REVENUE",
        HALL_AD_STATE = "HALL_MODEL_AD_STATE",
        USER_THEME_DATA = "_USER_THEME_DATA",
        TruckPropModelPrefix = "TruckPropModel.{0}",
        PendingClaimsPrefix = "PendingClaims_";
}
