namespace Garage;

/// <summary>The gems that each player gets once the garage is open.</summary>
static class GarageGift
{
    static GarageModel Model => GameArchitecture.Interface.GetModel<GarageModel>();

    public static void Grant()
    {
        if (Model.data.receivedGem || !GarageDataQuery.InstanceZanth.IsGarageUnlock())
            return;
        Model.data.receivedGem = true;
        Model.Save();
        GamePropController.instance.IncreasePropCountCommand(
            GamePropId.Gem,
            PropSource.unlockGarage,
            GarageModel.GiftGems,
            isWithEvent: true
        );
    }
}
