namespace Pelvane;

/// <summary>Saves the user's own flags and the date of the last check for a new day.</summary>
sealed class UserCloudSection : ICloudSaveSection, ICanGetModel
{
    UserModel User => this.GetModel<UserModel>();

    public void Write(CloudCopy copy)
    {
        copy.Data.LastSyncDataPoint = User.PlayerLastSynTime.Value;
        copy.Data.NRS = User.NeedReportShareReachLevel.Value;
        copy.Data.QuestionnairePaid = !User.QuestionnairePanelIsNeedPop.Value;
        copy.Data.LastCheckedDateUTCTS = ServerTimeManager.Instance.GetLastCheckedDateUTCTS();
    }

    /// <summary>
    /// The date of the last check is not taken over. It tells for which day this computer counts, and the copy's counts may be those of another.
    /// </summary>
    public void Apply(CloudCopy copy)
    {
        var data = copy.Data;
        if (User.IsFirsLogin && User.PlayerLastSynTime.Value == 0 && data.LastSyncDataPoint > 0)
        {
            User.LastUninstallTime.Value = data.LastSyncDataPoint;
            User.IsReInstallUser.Value = true;
        }
        User.NeedReportShareReachLevel.Value = data.NRS;
        User.QuestionnairePanelIsNeedPop.Value = !data.QuestionnairePaid; // The wrenches for it are in the same copy, or missing there too.
        User.SignedOutStatisticId.Value = ""; // The progress no longer continues the account that was signed in before.
        User.PlayerLastSynTime.Value = TimeUtils_Zanth.GetCurTimeNum();
    }
}
