using GameFramework.Runtime.Kits.UIKit;

namespace Zanth.Common;

public sealed class WaitingData : UIPanelData
{
    public ENUM_LOADING_TYPE LoadType;
}
