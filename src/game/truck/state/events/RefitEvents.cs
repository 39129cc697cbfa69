namespace Zanth.Common.Event.TruckEvent;

/// <summary>Sent when the player has pressed the button of a step that the held wrenches cover.</summary>
public sealed record TruckBeginToRefitEvent(TruckRefitPanelContentItem contentItem);

/// <summary>Sent when a step is paid for and recorded, so that the vehicle animates it.</summary>
public sealed record TruckStepCompleteEvent(int truckId, int stepIndex, int selectIndex, int customValue);

/// <summary>Sent when a step's animation and story have ended. It comes once for every paid step except the delivery.</summary>
public sealed record TruckRefitAniEffectEndEvent(int truckId, int stepIndex, int selectIndex);

/// <summary>Sent when the hall's UI is back after a step.</summary>
public sealed record TruckStepCompleteAniEndEvent;

/// <summary>Selects an option of the step whose options are on screen.</summary>
/// <param name="IsDefaultSelect">Whether the step has just been opened, and no option was tapped.</param>
public sealed record TruckMulSelectClickedEvent(int SelectIndex, TruckStepType Type, bool IsDefaultSelect);

/// <summary>Asks the vehicle to preview an option that is not paid for.</summary>
/// <param name="isDefaultSelect">Whether this is the step's first preview, which moves the camera there.</param>
/// <param name="tempChangeStepItemDic">All pending changes by step. If it has entries, they are shown instead of the single option.</param>
public sealed record TruckChoicePreviewEvent(
    int stepIndex,
    int selectIndex,
    float CameraMoveDuration,
    int customValue,
    bool isDefaultSelect,
    IReadOnlyDictionary<int, TempChangeStepItem>? tempChangeStepItemDic = null
);

/// <summary>Asks for the options of a finished step, which was picked from the preview's list.</summary>
public sealed record TruckOpenPreviewRefitSecondContainerEvent(int itemIndex, int truckId, int stepIndex);

/// <summary>Changes to another finished step while the options of one are on screen.</summary>
public sealed record TruckSwitchRefitStepInPreviewEvent(int itemIndex, int truckId, int stepIndex);

/// <summary>Sent when the player has tapped another option of a finished step. It is not paid for yet.</summary>
public sealed record TruckChangeRefitChoiceInPreviewEvent(int truckId, int stepIndex, int choiceIndex);

/// <summary>Sent when the player has moved the slider of a finished step. The new value is not paid for yet.</summary>
public sealed record TruckChangeCustomValueInPreviewEvent(int truckId, int stepIndex, int customValue);

/// <summary>Asks the vehicle to drop all previews and show its saved state.</summary>
public sealed record TruckRefreshViewEvent;

/// <summary>Requests a new list picture of the vehicle.</summary>
public sealed record TruckSaveListRenderAvatarEvent;

/// <summary>Announces that a vehicle's new list picture is stored.</summary>
public sealed record TruckListPictureTakenEvent(int TruckId);

/// <summary>Sent when the options of a step are on screen, so that a tutorial can point at them.</summary>
public sealed record OpenForceMultipleSelectionOnePanelEvent(IReadOnlyList<TruckMainPanelMulChoiceContentItem> allItem, int stepId);

/// <summary>Sent when the player has paid for changed options, which are keyed by step.</summary>
public sealed record TruckAllRefitCompleteInPreviewEvent(IReadOnlyDictionary<int, TempChangeStepItem> tempChangeStepDic);
