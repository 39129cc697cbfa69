namespace Zanth;

/// <summary>The rows of the statistics panel, for draw one and for draw three.</summary>
public sealed class StatisticsPanelData_Zanth : UIPanelData
{
    public List<string> StaData1_Zanth = [],
        StaData2_Zanth = [];
}
