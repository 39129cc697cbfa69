/*
 * Answers yes-or-no and lookup questions about the player from the values in UserModel, which it
 * reads afresh on every call and never changes.
 */
namespace Zanth;

/// <summary>Read-only queries about the player.</summary>
public sealed class UserDataQueryController : OncePerRun<UserDataQueryController>, ICanGetModel
{
    const int SecondsPerDay = 86400;

    UserDataQueryController() { }

    UserModel User => this.GetModel<UserModel>();

    /// <summary>
    /// Counts 24 hours from the first launch, not a calendar day: 86,399 seconds after it the
    /// answer is still true, at 86,400 it is false.
    /// </summary>
    public bool IsFirstDay() => TimeUtils_Zanth.GetCurTimeNum() - User.firstLaunchTime.Value < SecondsPerDay;

    public bool IsQuestionnairePanelIsNeedPop() => User.QuestionnairePanelIsNeedPop.Value;

    public bool GetIsClickQuestionnaireJumpBackground() => User.IsClickQuestionnaireJumpBackground;

    [Unused]
    public IReadOnlyList<int> GetUnlockProfileImgIds() => User.UnlockProfileImgIds;

    /// <param name="serverGroupIndex">The group that the server has assigned; 0 uses the player's local group.</param>
    public bool IsUserGroupMatchTargetGroup(uint serverGroupIndex, int[] groupIds) =>
        groupIds.Contains(serverGroupIndex == 0 ? User.playerGroup.Value : (int)serverGroupIndex);

    /// <summary>
    /// Until another code is stored, AreaCode reads "US", so such a player matches the groups that
    /// contain "US".
    /// </summary>
    public bool IsUserAreaMatchTargetCountry(string groupId) =>
        CountryGroupFunc.Instance.GetCountryGroupDataById(groupId).Contains(User.AreaCode.Value);
}
