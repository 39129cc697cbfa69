namespace Zanth;

/// <summary>Vehicles that have changed since their picture for the races was taken.</summary>
public sealed class RaceSignUpPanelRefittedTruckRecord
{
    public List<int> refittedTrucks = [];
}
