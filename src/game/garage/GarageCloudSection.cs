namespace Pelvane;

/// <summary>Saves the garage's decorations and claimed rewards. The hall restarts after a restore, which redraws the room.</summary>
sealed class GarageCloudSection : ICloudSaveSection, ICanGetModel
{
    /// <summary>Whether the gift of gems is still due depends on the restored gems.</summary>
    public int Order => 1;

    GarageModel Model => this.GetModel<GarageModel>();

    public void Write(CloudCopy copy)
    {
        copy.Data.GarageDecoration.AddRange(Model.data.decoration.Values.Order());
        copy.Data.GarageUnlockDecoration.AddRange(Model.data.unlockDecoration.Keys.Order());
        copy.Data.GarageSkinRewardGear.AddRange(Model.GetSortRewardInfos());
        copy.Data.ReceivedGem = Model.data.receivedGem;
    }

    public void Apply(CloudCopy copy) =>
        Model.SynData(copy.Data.GarageDecoration, copy.Data.GarageUnlockDecoration, copy.Data.GarageSkinRewardGear, copy.Data.ReceivedGem);
}
