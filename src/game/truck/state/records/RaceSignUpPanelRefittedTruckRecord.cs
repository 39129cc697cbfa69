namespace Zanth;

/// <summary>Vehicles whose picture for the races has to be taken anew, as after a refit.</summary>
public sealed class RaceSignUpPanelRefittedTruckRecord
{
    /// <summary>The version of the camera that has taken the pictures of all other vehicles.</summary>
    public int camera;
    public List<int> refittedTrucks = [];
}
