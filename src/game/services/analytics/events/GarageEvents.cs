using Sdk.ThinkingAnalytics;

namespace Garage;

public sealed class GarageGetRewardTruckTAEvent() : AbstractTAEvent("GetReward_Truck")
{
    public int truckID;
}
