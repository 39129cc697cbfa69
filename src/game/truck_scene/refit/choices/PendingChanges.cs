namespace Zanth;

/// <summary>
/// Holds the unpaid changes to a vehicle's finished steps. A step that is changed back to its saved option costs nothing.
/// </summary>
public sealed class PendingChanges(int truckId)
{
    readonly Dictionary<int, TempChangeStepItem> changed = [];

    public bool Any => changed.Count > 0;

    public bool Has(int stepId) => changed.ContainsKey(stepId);

    public int Price => changed.Keys.Sum(id => new RefitStep(truckId, id).RestorePrice);

    /// <summary>Returns a step's pending option, or else its saved one.</summary>
    public TempChangeStepItem Of(int stepId) => changed.TryGetValue(stepId, out var item) ? item : Recorded(stepId);

    public void Set(int stepId, TempChangeStepItem item)
    {
        if (item == Recorded(stepId))
            changed.Remove(stepId);
        else
            changed[stepId] = item;
    }

    /// <summary>Returns a step's saved option, or the first option if newer content has another one at the saved index.</summary>
    public TempChangeStepItem Recorded(int stepId)
    {
        if (new RefitStep(truckId, stepId).Record is not { } record)
            return new();
        bool hasMoved =
            !string.IsNullOrEmpty(record.chooseId)
            && record.chooseId != TruckFunc.Instance.GetStepChoseIdAndOperationId(truckId, stepId, record.selectIndex).ChooseId;
        return new(hasMoved ? 0 : record.selectIndex, record.customValue);
    }

    /// <summary>Returns all changes plus the given step, changed or not, for the vehicle's preview.</summary>
    public Dictionary<int, TempChangeStepItem> With(int stepId) => new(changed) { [stepId] = Of(stepId) };

    /// <summary>Pays for and records all changes, or none.</summary>
    /// <returns>The paid changes, or null when the player has too few wrenches.</returns>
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
