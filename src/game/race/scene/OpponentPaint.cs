namespace Race;

/// <summary>Paints a computer driver's truck in another colour than the player's own, so that the two can be told apart on the road.</summary>
static class OpponentPaint
{
    /// <summary>Returns the refit as it is, or a copy whose body has another colour.</summary>
    public static TruckPerVehicleData UnlikeThePlayers(TruckPerVehicleData refit)
    {
        int truckId = refit.truckId;
        var own = TruckDataQuery.InstanceZanth.GetTruckUserData(truckId);
        var body = TruckFunc
            .Instance.GetTruckAllStepConfigData(truckId)
            .Values.Where(static step => step.type == TruckStepType.ChangeColor)
            .MaxBy(static step => step.relateModel.Count);
        if (
            body == null
            || refit.truckPerStepDatasDic.GetValueOrDefault(body.buildid) is not { } paint
            || own?.truckPerStepDatasDic.GetValueOrDefault(body.buildid)?.selectIndex != paint.selectIndex
        )
            return refit;

        var repainted = TruckConfigSerialized.DeepCopy(refit);
        paint = repainted.truckPerStepDatasDic[body.buildid];
        // Neighbours among the colours may be alike.
        paint.selectIndex = (paint.selectIndex + body.choice.Count / 2) % body.choice.Count;
        paint.chooseId = body.choice[paint.selectIndex];
        return repainted;
    }
}
