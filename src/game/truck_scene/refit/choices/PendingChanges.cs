namespace Zanth;

/// <summary>What the player has changed on the finished steps of a vehicle and not yet paid. A step that is put back as it was costs nothing.</summary>
public sealed class PendingChanges(int truckId)
{
    readonly Dictionary<int, TempChangeStepItem> changed = [];

    public bool Any => changed.Count > 0;

    public bool Has(int stepId) => changed.ContainsKey(stepId);

    public int Price => changed.Keys.Sum(id => new RefitStep(truckId, id).RestorePrice);

    /// <summary>What the step shows now.</summary>
    public TempChangeStepItem Of(int stepId) => changed.TryGetValue(stepId, out var item) ? item : Recorded(stepId);

    public void Set(int stepId, TempChangeStepItem item)
    {
        if (item == Recorded(stepId))
            changed.Remove(stepId);
        else
            changed[stepId] = item;
    }

    /// <summary>An option that newer content no longer has in its place counts as the first.</summary>
    public TempChangeStepItem Recorded(int stepId)
    {
        if (new RefitStep(truckId, stepId).Record is not { } record)
            return new();
        bool hasMoved =
            !string.IsNullOrEmpty(record.chooseId)
            && record.chooseId != TruckFunc.Instance.GetStepChoseIdAndOperationId(truckId, stepId, record.selectIndex).ChooseId;
        return new(hasMoved ? 0 : record.selectIndex, record.customValue);
    }

    /// <summary>For the vehicle to show: all changes, and the step in hand even when it has none.</summary>
    public Dictionary<int, TempChangeStepItem> With(int stepId) => new(changed) { [stepId] = Of(stepId) };

    /// <summary>Pays and records all of them, or none.</summary>
    /// <returns>What was changed; null when the wrenches do not cover it.</returns>
    public Dictionary<int, TempChangeStepItem>? Pay()
    {
        if (Price > GamePropQuery.instance.Wrenches)
            return null;
        Dictionary<int, TempChangeStepItem> paid = new(changed);
        changed.Clear();
        foreach (var (stepId, item) in paid)
            TruckDataController.InstanceZanth.CompleteTruckStepInPreviewPanelCommand(truckId, stepId, item.choiceIndex, item.customValue);
        return paid;
    }
}
