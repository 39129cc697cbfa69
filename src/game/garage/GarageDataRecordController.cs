namespace Garage;

/// <summary>Counts what the player does in the garage.</summary>
public sealed class GarageDataRecordController : ICanGetModel
{
    static readonly PerRun<GarageDataRecordController> made = new(static () => new());
    public static GarageDataRecordController Instance => made.Value;

    GarageDataRecordController() { }

    public void AddRewardAdDailyTimes() => this.GetModel<GarageModel>().AddRewardAdDailyTimes();
}
