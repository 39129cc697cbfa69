namespace Zanth;

partial class TruckMainPanel
{
    public WidgetCargoEntry widgetCargoEntry = null!;

    /// <summary>Shows the gift chain's entry as it was last time, and corrects it when the server has answered.</summary>
    public void RefreshCargoEntry()
    {
        var chain = CargoModelQuery.Instance;
        widgetCargoEntry.InitWidgetCargoEntry(chain.GetIsCargoEntryActive());
        CargoController.Instance.CheckOpen(op => widgetCargoEntry.InitWidgetCargoEntry(op.Error == null && chain.GetIsCargoActivityOpen()));
    }
}
