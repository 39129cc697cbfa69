/*
 * Turns a step's data and the chosen option into changes of parts, clips, ride height and
 * surfaces. Build replays the done steps through RefreshViewByParam without a callback, after a
 * reset to the template, so each call adds to what the earlier ones left. Work calls it with a
 * callback for the step just paid. RefreshViewByParam resolves the option and branches by step
 * type; types it does not list fall to ChangeSurface. The callback travels down unchanged, because
 * WaitForCallback holds the refit until it runs.
 */
using static Zanth.TruckStepType;

namespace Zanth.Game;

// This part applies each type of step to the vehicle.
public sealed partial class Truck
{
    /// <summary>Applies one step on top of the shown state.</summary>
    /// <param name="chooseId">The saved id of the option. It overrides the index as long as the vehicle knows it.</param>
    /// <param name="done">With a callback, the step is animated and calls it once at the end. Without one, the step is instant.</param>
    public void RefreshViewByParam(int stepId, int selectIndex, string? chooseId, int customValue, Action? done = null)
    {
        if (Content.GetTruckStepConfigData(TruckId, stepId) is not { } step)
        {
            Log.Warning($"Vehicle {TruckId}: there is no step {stepId}");
            // Without this call, a refit would idle for CallbackTimeoutSeconds and then rebuild
            // the vehicle.
            done?.Invoke();
            return;
        }
        var (choice, replaced) = Content.GetStepChoseIdAndOperationId(TruckId, stepId, selectIndex);
        // The saved id replaces only the choice; the replaced part still comes from the index.
        // HasOption is false for model steps, so those go by index alone.
        if (!string.IsNullOrEmpty(chooseId) && HasOption(step.type, chooseId))
            choice = chooseId;

        switch (step.type)
        {
            case ModelInstallationMultiple:
                InstallOrRemoveModel(step, removed: [], hidden: [replaced], fitted: [choice], done);
                break;
            // Here operate lists the old parts and relateModel the new ones. Replace has them the
            // other way round, which is why MeshesOf reads operate for it.
            case ModelInstallationImmediately:
                InstallOrRemoveModel(step, removed: [], hidden: step.operate, fitted: step.relateModel, done);
                break;
            case ModelDemolition:
                InstallOrRemoveModel(step, removed: step.relateModel, hidden: [], fitted: [], done);
                break;
            case Replace:
                InstallOrRemoveModel(step, removed: step.relateModel, hidden: [], fitted: step.operate, done);
                break;
            case ChangeTruckPos:
                TakePosition(choice, done);
                break;
            // The value counts thousandths of the lift range: 450 gives .45, 1500 is cut to 1 and
            // -20 to 0.
            case ChangeHeight:
                // Another player's record comes from the server, and may hold any number.
                TakeHeight(step, Math.Clamp(customValue / 1000f, 0, 1), done);
                break;
            case Finished:
                done?.Invoke();
                break;
            default:
                ChangeSurface(step, choice, selectIndex, done);
                break;
        }
    }

    /// <summary>
    /// ChangePaint falls to the last arm, so its option is taken from the index even when an id was
    /// saved.
    /// </summary>
    bool HasOption(TruckStepType type, string option) =>
        type switch
        {
            ChangeColor or GlassChangeColor or ChangeDecalColor => Content.GetTruckAllColorData(TruckId).ContainsKey(option),
            ApplyDecals or GlassApplyDecals => Content.GetTruckAllThemeData(TruckId).ContainsKey(option),
            ChangeMetalMaterialProperties => Content.GetTruckAllMetallicData(TruckId).ContainsKey(option),
            ChangeTruckPos => Clips.Has(option),
            _ => false,
        };

    void ChangeSurface(TruckStepConfigData step, string choice, int selectIndex, Action? done)
    {
        var parts = step.relateModel;
        // Surface steps keep their sweep settings in operate, where model steps keep part ids.
        var sweep = DissoParam.Of(step.operate);
        switch (step.type)
        {
            case ChangeOldToNew:
                RenewModels(parts, sweep, done);
                break;
            case ChangeColor or GlassChangeColor:
                SetModelColor(parts, choice, sweep, forGlass: step.type == GlassChangeColor, done);
                break;
            case ApplyDecals or GlassApplyDecals:
                ModelAddDecalTexture(parts, choice, sweep, forGlass: step.type == GlassApplyDecals, done);
                break;
            case ChangeMetalMaterialProperties:
                ChangeModelMetallic(parts, Content.GetTruckMetallicParam(TruckId, choice, selectIndex), sweep, done);
                break;
            // Enum.Parse throws on an unknown name. Build then skips the step or passes the
            // exception on, as its skipsFailedSteps says.
            case ChangePaint:
                ModelAddPaintingTexture(parts, Enum.Parse<TruckExMaterialType>(choice), sweep, done);
                break;
            case ChangeDecalColor:
                SetPartDecalColor(parts, Content.GetTruckColorByTruckIdAndColorId(TruckId, choice), sweep, done);
                break;
            default:
                done?.Invoke();
                break;
        }
    }

    void TakeHeight(TruckStepConfigData step, float height, Action? done)
    {
        // The lift takes the new height at once, and only for the step's group. With a callback,
        // the springs clip plays afterwards, even on a vehicle without a lift.
        Lift?.SetTruckLiftHeight(height, step.LiftGroup());
        if (done != null)
            Move(Played(SpringsClip), done);
    }

    void TakePosition(string clip, Action? done)
    {
        // The default pose comes first on both paths, so the chosen clip starts from it and not
        // from a pose that an earlier step left.
        Clips.ShowAt(DefaultPositionClip, 1);
        if (done == null)
            Clips.ShowAt(clip, 1);
        else
            Move(Played(clip), done);
    }
}
