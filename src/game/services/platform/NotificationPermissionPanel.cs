/*
 * Decides whether to ask for notifications, and runs the panel that asks. OpenIfNeeded checks a
 * flag on the user model and the current permission, then opens the panel with the occasion as its
 * data. OnOpen picks the text from that data, and the settings button hands over to the platform
 * before closing.
 */
namespace Zanth.Common;

public enum NotificationPermissionPanelOpenType
{
    UnKnown,
    Feedback,
    AllTruck,
}

public sealed class NotificationPermissionPanelData : UIPanelData
{
    public NotificationPermissionPanelOpenType openType;
}

/// <summary>Asks a player who has refused notifications to allow them, at a moment when there is news to wait for.</summary>
public sealed class NotificationPermissionPanel : UIPanel
{
    public Text text_des = null!;

    /// <summary>Opens the panel if notifications are refused, once for each occasion.</summary>
    public static void OpenIfNeeded(NotificationPermissionPanelOpenType openType)
    {
        var user = GameArchitecture.Interface.GetModel<UserModel>();
        // AllTruck has its own flag; every other value shares the feedback flag.
        var wasShown =
            openType == NotificationPermissionPanelOpenType.AllTruck
                ? user.IsAllTruckOverNotificationPermissionShow
                : user.IsFeedbackNotificationPermissionShow;
        // When notifications are already allowed the flag stays unset, so the occasion can still
        // be used if they are refused later.
        if (wasShown.Value || Platform.Instance.CheckNotificationPermission())
            return;
        wasShown.Value = true;
        if (!UIKit.IsOpen(UICfg.NotificationPermissionPanel))
            UIKit.OpenPanel(UICfg.NotificationPermissionPanel, uiData: new NotificationPermissionPanelData { openType = openType });
    }

    protected override void OnOpen(IUIData? uiData)
    {
        base.OnOpen(uiData);
        // Missing data or any other occasion falls through to the truck text.
        bool isForFeedback = uiData is NotificationPermissionPanelData { openType: NotificationPermissionPanelOpenType.Feedback };
        text_des.Value = Localization_Zanth.GetString_Zanth(isForFeedback ? "notice_feedback_complete_des" : "notice_complete_truck_des");
    }

    public void OnClickSettings()
    {
        Platform.Instance.OpenNotificationSettings();
        CloseSelf();
    }

    public void OnClickClose() => CloseSelf();
}
