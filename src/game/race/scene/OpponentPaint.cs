namespace Race;

/// <summary>Paints an opponent's truck in another colour where it has the player's own, so that the two can be told apart on the road.</summary>
static class OpponentPaint
{
    /// <summary>Returns the refit as it is, or a copy in which the bodywork that wears the player's colour has another one.</summary>
    public static TruckPerVehicleData UnlikeThePlayers(TruckPerVehicleData refit)
    {
        int truckId = refit.truckId;
        var own = TruckDataQuery.InstanceZanth.GetTruckUserData(truckId);
        var paints = TruckFunc
            .Instance.GetTruckAllStepConfigData(truckId)
            .Values.Where(static step => step.type == TruckStepType.ChangeColor)
            .ToList();
        var body = paints.MaxBy(static step => step.relateModel.Count);
        var alike = paints
            .Where(step =>
                refit.truckPerStepDatasDic.GetValueOrDefault(step.buildid) is { } paint
                && own?.truckPerStepDatasDic.GetValueOrDefault(step.buildid)?.selectIndex == paint.selectIndex
                // Seats have colours of their own, and are not seen on the road.
                && step.choice.Intersect(body!.choice).Any()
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
