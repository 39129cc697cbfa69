namespace Zanth.Common.Event.TruckEvent;

/// <summary>A step is paid for and recorded: the vehicle is to show it.</summary>
public sealed record TruckStepCompleteEvent(int truckId, int stepIndex, int selectIndex, int customValue);

/// <summary>The vehicle has shown it, and its story is told. Comes once for every paid step but the delivery.</summary>
public sealed record TruckRefitAniEffectEndEvent(int truckId, int stepIndex, int selectIndex);

/// <summary>The hall is back after a step.</summary>
public sealed record TruckStepCompleteAniEndEvent;

/// <summary>The vehicle is to show an option that is not paid for.</summary>
/// <param name="isDefaultSelect">The first one shown of its step: the camera moves there.</param>
/// <param name="tempChangeStepItemDic">By step, all that is being chosen anew; when it has entries, they are shown and not the single option.</param>
public sealed record TruckChoicePreviewEvent(
    int stepIndex,
    int selectIndex,
    float CameraMoveDuration,
    int customValue,
    bool isDefaultSelect,
    IReadOnlyDictionary<int, TempChangeStepItem>? tempChangeStepItemDic = null
);

/// <summary>The vehicle is to show what is stored, and nothing that was only tried.</summary>
public sealed record TruckRefreshViewEvent;

/// <summary>The vehicle's picture for the list is out of date.</summary>
public sealed record TruckSaveListRenderAvatarEvent;

/// <summary>The options of a step stand on the screen, for a guide to point at.</summary>
public sealed record OpenForceMultipleSelectionOnePanelEvent(IReadOnlyList<TruckMainPanelMulChoiceContentItem> allItem, int stepId);

/// <summary>The player has paid for other options, which are given by their steps.</summary>
public sealed record TruckAllRefitCompleteInPreviewEvent(IReadOnlyDictionary<int, TempChangeStepItem> tempChangeStepDic);
