namespace Pelvane;

/// <summary>Adds to the progress what was won and earned in another one, which does not go on.</summary>
static class PlayedApart
{
    static TModel Model<TModel>()
        where TModel : class, IModel => GameArchitecture.Interface.GetModel<TModel>();

    public static void Add(CloudCopy other)
    {
        var journey = Model<PushMapActivityModel>();
        if (other.Level > journey.pushMapUserData.completeLevel)
        {
            journey.pushMapUserData.completeLevel = other.Level;
            journey.SaveUserData();
            Model<ActivityModel>().NowStreakTime.Value = other.Data.WinsInRow; // These are the latest wins.
        }
        var blockLevel = BlockModel.OfPlayer.TotalLevelIndex;
        blockLevel.Value = Math.Max(blockLevel.Value, other.Data.BlockLevelSyncData?.BlockLevel ?? 0);
        Earnings.Add(other.Data);
    }
}
