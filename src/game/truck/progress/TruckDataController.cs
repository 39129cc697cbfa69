using static Sdk.Ad.AdSdkDef_Zanth;

namespace Zanth;

/// <summary>Changes the player's vehicles. Price, step and reward are all applied before the step's event is sent.</summary>
public sealed partial class TruckDataController : MonoSingleton_Zanth<TruckDataController>, ICanGetModel, ICanSendEvent
{
    TruckModel Model => this.GetModel<TruckModel>();
    static TruckDataQuery Trucks => TruckDataQuery.InstanceZanth;
    static TruckFunc Content => TruckFunc.Instance;

    /// <summary>Pays for a step of the current vehicle and records it.</summary>
    /// <returns>False, with nothing changed, when the step is already done, unknown or too expensive.</returns>
    public bool CompleteCurTruckStepCommand(int stepIndex, int selectIndex = 0, int customValue = 0)
    {
        int truckId = Trucks.GetCurTruckId();
        if (Trucks.IsTruckStepAdd(truckId, stepIndex) || Content.GetTruckStepConfigData(truckId, stepIndex) == null)
            return false;
        if (!Pay(Trucks.GetTruckStepCostWrench(truckId, stepIndex), PropSource.refitConsume))
            return false;

        var vehicle = Begin(truckId);
        var step = vehicle.truckPerStepDatasDic[stepIndex] = new() { truckId = truckId, buildId = stepIndex };
        Choose(step, selectIndex, customValue);
        Engine.Preferences.Delete(TruckDataQuery.ShownPriceKey(truckId, stepIndex));
        if (Trucks.IsTruckAllStepRefitCompletedQuery(truckId))
            Finish(vehicle);
        Model.NewSave();

        this.GetModel<LevelModel>().curOpenAppRefitCount++;
        Report(step);
        this.SendEvent(new PlayerActionEvent(PlayerAction.Refitted));
        Announce(step);
        return true;
    }

    void Announce(TruckPerStepData step)
    {
        Log.Info($"完成了第几 {step.buildId} 步，选择是：{step.selectIndex}");
        this.SendEvent(new TruckStepCompleteEvent(step.truckId, step.buildId, step.selectIndex, step.customValue));
    }

    /// <summary>Pays for another option of a finished step and records it.</summary>
    /// <returns>False, with nothing changed, when the step is not done or the change is too expensive.</returns>
    public bool CompleteTruckStepInPreviewPanelCommand(int truckId, int stepIndex, int selectIndex, int customValue)
    {
        if (
            Trucks.GetTruckStepUserData(truckId, stepIndex) is not { } step
            || !Pay(Trucks.GetTruckStepRestoreWrench(truckId, stepIndex), PropSource.restoreConsume)
        )
            return false;
        Choose(step, selectIndex, customValue);
        Model.NewSave();
        CheckReportTruckRefitInfo(truckId, stepIndex);
        SaveTruckRestoreRecordsCommand(truckId, stepIndex, selectIndex);
        this.SendEvent(new TruckSaveListRenderAvatarEvent());
        return true;
    }

    static bool Pay(int price, PropSource purpose) =>
        GamePropController.instance.DecreasePropCountCommand(GamePropId.WrenchToken, purpose, price, isWithEvent: true);

    TruckPerVehicleData Begin(int truckId) =>
        Trucks.GetTruckUserData(truckId) ?? (Model.TruckPerVehicleDatasDic[truckId] = new() { truckId = truckId });

    void Choose(TruckPerStepData step, int selectIndex, int customValue)
    {
        step.selectIndex = selectIndex;
        step.customValue = customValue;
        (step.chooseId, step.operationId) = Content.GetStepChoseIdAndOperationId(step.truckId, step.buildId, selectIndex);
        Model.AddRaceSignUpPanelRefittedTruckRecord(step.truckId);
    }

    void MarkFinished(TruckPerVehicleData vehicle)
    {
        var today = Engine.Clock.Local;
        vehicle.completeTime = $"{today.Year}.{today.Month}.{today.Day}";
        if (!Model.TruckCompleteList.Contains(vehicle.truckId))
            Model.TruckCompleteList.Add(vehicle.truckId);
    }

    /// <summary>Records a vehicle as finished and grants its reward now, although the gift box is shown only after the drive.</summary>
    void Finish(TruckPerVehicleData vehicle)
    {
        MarkFinished(vehicle);
        GamePropController.instance.PropListChangeCommand(
            GarageDataQuery.InstanceZanth.GetTruckCompleteReward(vehicle.truckId),
            PropSource.truckComplete,
            isWithEvent: false
        );
        new GarageGetRewardTruckTAEvent { truckID = vehicle.truckId }.Track();
        Model.ResetSkipStoryData();
    }

    void SaveTruckRestoreRecordsCommand(int truckId, int stepId, int selectIndex)
    {
        int code = RefitCode.Of(truckId, stepId, selectIndex);
        if (Model.truckRestoreRecords.records.Contains(code))
            return;
        Model.truckRestoreRecords.records.Add(code);
        Model.SaveTruckRestoreRecords();
    }

    /// <summary>Records whether the refit list has played the completion animation of a step of the current vehicle.</summary>
    public void SetStepIsUiAnimFinishedCommand(int stepIndex, bool isFinished)
    {
        if (Trucks.GetTruckStepUserData(Trucks.GetCurTruckId(), stepIndex) is not { } step)
            return;
        step.isUiAnimFinished = isFinished;
        SaveTruckData();
    }

    /// <summary>Marks a step's completion animation as played, without saving it.</summary>
    [Unused]
    public void FinishStepUIAniCommand(int stepIndex) =>
        Trucks.GetTruckStepUserData(Trucks.GetCurTruckId(), stepIndex)?.isUiAnimFinished = true;

    public void SaveTruckData() => Model.NewSave();

    /// <summary>Clamps the saved option indices, because a newer bundle may offer fewer options.</summary>
    public void AdaptStepSelectData(int truckId)
    {
        if (Trucks.GetTruckUserData(truckId) is not { } vehicle)
            return;
        foreach (var step in vehicle.truckPerStepDatasDic.Values)
            if (Content.GetTruckStepConfigData(truckId, step.buildId) is { } config)
                step.selectIndex = Math.Max(0, Math.Min(step.selectIndex, config.Options().Count - 1));
        Model.NewSave();
    }

    /// <summary>Counts a refit and requests an interstitial advert at the configured interval.</summary>
    public void CheckAfterFinishStepInterstitial()
    {
        if (++Model.howLongNoShowRefitInterstitial.Value < GlobalFunc.instance.GetRefitInterstitialInterval())
            return;
        Model.howLongNoShowRefitInterstitial.Value = 0;
        GameAdController.Instance.ShowInterstitialAd(ENUM_AD_LOCATION_Zanth.RefitInterstitial);
    }
}
