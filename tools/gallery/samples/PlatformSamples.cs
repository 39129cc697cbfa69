/*
 * Opens the notification permission panel in its AllTruck variant, which is chosen by the data
 * object alone.
 */
using GameFramework.Runtime.Kits.UIKit;
using Zanth.Common;

namespace Pelvane.Gallery;

sealed class PlatformSamples : SampleSet
{
    public PlatformSamples() =>
        Add<NotificationPermissionPanel>(
            UILevel.Default,
            static () => new NotificationPermissionPanelData { openType = NotificationPermissionPanelOpenType.AllTruck }
        );
}
