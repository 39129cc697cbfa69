namespace Pelvane;

/// <summary>Keeps the vehicle tables up to date.</summary>
sealed class TruckPlugin : IConfigListener
{
    public void OnConfigUpdated(string name, string json) => TruckDataController.InstanceZanth.UpdateTruckConfigDataCommand(name, json);
}
