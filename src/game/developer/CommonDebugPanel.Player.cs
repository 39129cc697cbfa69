namespace Zanth;

// The debug panel's tools for the player's test groups.
partial class CommonDebugPanel
{
    const int GroupCount = 12;

    public void OnChangePlan()
    {
        Swap(User.devicePlan);
        ShowPlans();
    }

    public void OnChangePlan2()
    {
        Swap(User.devicePlan2);
        ShowPlans();
    }

    static void Swap(PlayerPrefsIntProperty plan)
    {
        if (plan.Value is 1 or 2)
            plan.Value = 3 - plan.Value;
    }

    /// <summary>Moves the player to the next test group and chooses the tables anew that depend on it.</summary>
    public void OnChangeGroupIndex()
    {
        User.playerGroup.Value = User.playerGroup.Value >= GroupCount ? 1 : User.playerGroup.Value + 1;
        TruckFunc.Instance.RefreshTruckSequence();
        WrenchParamFunc.instance.RefreshConfigData();
        ShowGroup();
    }
}
