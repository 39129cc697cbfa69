namespace Zanth.Common;

/// <summary>
/// Keeps the wait overlay open across several reward requests by reference counting. An overlay that other code opened is left alone.
/// </summary>
public static class RewardClaimMaskHelper
{
    static readonly PerRun<(int Count, bool IsOurs)> sMask = new(static () => default);

    static bool IsOpen => UIKit.IsOpen(UICfg.CommonNetWaitPanel);

    public static bool IsActive => sMask.Value.Count > 0;

    public static void Begin()
    {
        var (count, isOurs) = sMask.Value;
        if (count == 0 && (isOurs = !IsOpen))
            NetWaiting.Instance.HoldOpen(ENUM_LOADING_TYPE.loading_normal);
        sMask.Value = (count + 1, isOurs);
    }

    public static void End()
    {
        if (!IsActive)
            return;
        var (count, isOurs) = sMask.Value;
        sMask.Value = (count - 1, isOurs && count > 1);
        if (count == 1 && isOurs)
            NetWaiting.Instance.Dismiss();
    }
}
