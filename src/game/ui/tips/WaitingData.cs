/*
 * Carries the loading type from NetWaiting.Show to the panel it opens.
 */
namespace Zanth.Common;

public sealed class WaitingData : UIPanelData
{
    public ENUM_LOADING_TYPE LoadType;
}
