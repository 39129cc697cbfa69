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
        ChoiceTimes.Note(PartChanges.PartOf(step));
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

    /// <summary>
    /// Whether a part that was fitted on another computer is missing here and can be paid for. The handover is left to the player, who gets its
    /// gift then.
    /// </summary>
    public bool CanFitAgain(TruckPerStepData step) =>
        step.truckId == Trucks.GetCurTruckId()
        && step.buildId != Content.GetTruckDeliverStepId(step.truckId)
        && !Trucks.IsTruckStepAdd(step.truckId, step.buildId)
        && Trucks.GetCurRefitGroup(isIgnoreUIAnim: true).Contains(step.buildId)
        && Trucks.GetTruckStepCostWrench(step.truckId, step.buildId)
            <= GamePropQuery.instance.GetGamePropCountQuery(GamePropId.WrenchToken);

    /// <summary>Fits parts again that the progress lacks after two computers were played apart, without showing it.</summary>
    /// <param name="done">The steps in the order in which they were done.</param>
    /// <returns>Whether any was missing that can be done and paid for.</returns>
    public bool FitAgain(IEnumerable<TruckPerStepData> done)
    {
        bool any = false;
        foreach (var step in done.Where(CanFitAgain))
        {
            Pay(Trucks.GetTruckStepCostWrench(step.truckId, step.buildId), PropSource.refitConsume);
            step.isUiAnimFinished = true;
            Begin(step.truckId).truckPerStepDatasDic[step.buildId] = step;
            any = true;
        }
        if (any)
            Model.NewSave();
        return any;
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
        ChoiceTimes.Note(PartChanges.PartOf(step));
        Model.NewSave();
        PartChanges.Add(step);
        CheckReportTruckRefitInfo(truckId, stepIndex);
        SaveTruckRestoreRecordsCommand(truckId, stepIndex, selectIndex);
        this.SendEvent(new TruckSaveListRenderAvatarEvent());
        return true;
    }

    /// <summary>
    /// Pays again for changes that the progress lacks after two computers were played apart. Each part keeps the option that was chosen last.
    /// </summary>
    /// <param name="claims">The claims of other progress.</param>
    /// <returns>Whether any was missing that can be paid for.</returns>
    public bool ChangeAgain(IEnumerable<string> claims)
    {
        bool any = false;
        foreach (string claim in PartChanges.FindMissing(claims))
        {
            if (!CanChangeAgain(claim))
                continue;
            GrantedClaims.TryAdd(claim);
            var change = PartChanges.Read(claim)!;
            Pay(Trucks.GetTruckStepRestoreWrench(change.truckId, change.buildId), PropSource.restoreConsume);
            if (PartChanges.IsLatest(claim))
                Choose(Trucks.GetTruckStepUserData(change.truckId, change.buildId)!, change.selectIndex, change.customValue);
            any = true;
        }
        if (any)
            Model.NewSave();
        return any;
    }

    /// <summary>
    /// Whether a change that was made on another computer can be made and paid for here. An option that was chosen on both is paid once.
    /// </summary>
    public bool CanChangeAgain(string claim) =>
        PartChanges.Read(claim) is { } change
        && Trucks.GetTruckStepUserData(change.truckId, change.buildId) != null
        && Trucks.GetTruckStepRestoreWrench(change.truckId, change.buildId) <= GamePropQuery.instance.Wrenches
        && !PartChanges.IsMadeHereToo(claim);

    /// <summary>
    /// Returns the parts that were fitted on both of two computers, and later on the other one. Where somebody has paid to change a part, only
    /// <see cref="ChangeAgain"/> decides.
    /// </summary>
    /// <param name="claims">The claims of the other progress.</param>
    public static List<TruckPerStepData> FindFittedLater(
        IEnumerable<TruckPerStepData> steps,
        Dictionary<int, long> chosenAt,
        IEnumerable<string> claims
    )
    {
        var later = ChoiceTimes.FindLater(chosenAt, ChoiceTimes.Load());
        later.ExceptWith(PartChanges.FindParts(claims.Concat(GrantedClaims.Load())));
        return [.. steps.Where(step => later.Contains(PartChanges.PartOf(step)) && Trucks.IsTruckStepAdd(step.truckId, step.buildId))];
    }

    public static bool HasOtherOption(TruckPerStepData step) =>
        Trucks.GetTruckStepUserData(step.truckId, step.buildId) is { } here
        && (here.selectIndex, here.customValue) != (step.selectIndex, step.customValue);

    /// <summary>Gives parts the options with which they were fitted later on another computer. Both have paid for the part, so it costs nothing.</summary>
    /// <returns>Whether any had another option.</returns>
    public bool ChooseOptionsAgain(IEnumerable<TruckPerStepData> steps, Dictionary<int, long> chosenAt, IEnumerable<string> claims)
    {
        bool any = false;
        foreach (var step in FindFittedLater(steps, chosenAt, claims))
        {
            ChoiceTimes.TakeOver(chosenAt, PartChanges.PartOf(step));
            if (!HasOtherOption(step))
                continue;
            Choose(Trucks.GetTruckStepUserData(step.truckId, step.buildId)!, step.selectIndex, step.customValue);
            any = true;
        }
        if (any)
            Model.NewSave();
        return any;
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
