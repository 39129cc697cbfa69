/*
 * Names the requests for the result cache, the table of running requests and error messages.
 */
namespace Zanth.Net;

public static class RequestKey
{
    /// <summary>
    /// Values must stay distinct: within one context, a second request with the same key would
    /// receive the first one's result.
    /// </summary>
    public const string SynchroniesDataRequest = "SynchroniesDataRequest",
        CargoEntryDataRequest = "CargoEntryDataRequest",
        CargoListDataRequest = "CargoListDataRequest",
        CargoRewardDataRequest = "CargoRewardDataRequest",
        GameDailyTaskEntryRequest = "GameDailyTaskEntryRequest",
        GameDailyTaskRequest = "GameDailyTaskRequest",
        GameDailyTaskRewardRequest = "GameDailyTaskRewardRequest",
        RaceEntryRequest = "RaceEntryRequest",
        RaceRequest = "RaceRequest";
}
