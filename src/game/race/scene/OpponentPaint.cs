namespace Race;

/// <summary>Paints a computer driver's truck in another colour than the player's own, so that the two can be told apart on the road.</summary>
static class OpponentPaint
{
    /// <summary>Returns the refit as it is, or a copy in which everything that wears the player's colour has another one.</summary>
    public static TruckPerVehicleData UnlikeThePlayers(TruckPerVehicleData refit)
    {
        int truckId = refit.truckId;
        var own = TruckDataQuery.InstanceZanth.GetTruckUserData(truckId);
        var alike = TruckFunc
            .Instance.GetTruckAllStepConfigData(truckId)
            .Values.Where(step =>
                step.type == TruckStepType.ChangeColor
                && refit.truckPerStepDatasDic.GetValueOrDefault(step.buildid) is { } paint
                && own?.truckPerStepDatasDic.GetValueOrDefault(step.buildid)?.selectIndex == paint.selectIndex
            )
            .ToList();
        if (alike.Count == 0)
            return refit;

        var repainted = TruckConfigSerialized.DeepCopy(refit);
        foreach (var step in alike)
        {
            var paint = repainted.truckPerStepDatasDic[step.buildid];
            // Neighbours among the colours may be alike.
            paint.selectIndex = (paint.selectIndex + step.choice.Count / 2) % step.choice.Count;
            paint.chooseId = step.choice[paint.selectIndex];
        }
        return repainted;
    }
}
