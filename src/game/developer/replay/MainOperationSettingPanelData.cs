namespace Zanth;

/// <param name="isShowInputPanel">True for the form that starts a replay, false for the bar that controls it at the table.</param>
public sealed record MainOperationSettingPanelData(bool isShowInputPanel) : IUIData;
