using GameFramework.Runtime.Kits.UIKit;

namespace Zanth;

/// <summary>What the statistics show: draw one and draw three, row by row.</summary>
public sealed class StatisticsPanelData_Zanth : UIPanelData
{
    public List<string> StaData1_Zanth = [],
        StaData2_Zanth = [];
}
