namespace Garage;

/// <summary>The gems for the first decorations, for a player who has fewer when the garage opens (<see cref="GarageModel.FixGem"/>).</summary>
static class GarageGift
{
    static GarageModel Model => GameArchitecture.Interface.GetModel<GarageModel>();

    public static bool IsDue => !Model.data.receivedGem && GarageDataQuery.InstanceZanth.IsGarageUnlock();

    public static void Grant()
    {
        if (!IsDue)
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
