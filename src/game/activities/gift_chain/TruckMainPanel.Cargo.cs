namespace Zanth;

partial class TruckMainPanel
{
    public WidgetCargoEntry widgetCargoEntry = null!;

    /// <summary>Shows the gift chain's entry as it was last time, and corrects it when the server has answered.</summary>
    public void RefreshCargoEntry()
    {
        widgetCargoEntry.InitWidgetCargoEntry(CargoModelQuery.Instance.GetIsCargoEntryActive());
        CorrectCargoEntry();
    }

    /// <summary>Leaves the entry as it is until the server has answered. The player may be pressing it.</summary>
    public void CorrectCargoEntry()
    {
        var chain = CargoModelQuery.Instance;
        CargoController.Instance.CheckOpen(op => widgetCargoEntry.InitWidgetCargoEntry(op.Error == null && chain.GetIsCargoActivityOpen()));
    }
}
