namespace Zanth;

// These methods forward to the models that hold the player's data.

partial class GameDataRecordController
{
    public bool IsFirstDay() => UserDataQueryController.instance.IsFirstDay();

    public void InitializeFirstStepOfThisVersion() =>
        Game.InitializeFirstStepOfThisVersion(TruckDataQuery.InstanceZanth.GetAllTruckCompleteStepCount());

    public void SaveHasUserCompleteRate(bool isCompleted) => Game.SaveIsCompleteRate(isCompleted);

    public void SaveShowCommentPanelRefitStep(int step) => Game.SaveShowCommentPanelRefitStep(step);

    public void AddTodayPlayerRvDailytimes() => this.GetModel<UserModel>().AddTodayPlayerRvDailytimes();

    /// <summary>Counts a rewarded advert watched from the win panel.</summary>
    public void AddTodayRvTimesInWrenchLackPanel() => this.GetModel<UserModel>().AddTodayRvTimesInWinPanel();

    public void SetLastRewardAdWrenchTimePoint() => Game.lastRewardAdWrenchTimePoint = TimeUtils_Zanth.GetCurTimeNum();
}
