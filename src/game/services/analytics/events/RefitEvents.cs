/*
 * Holds the analytics events for refitting a vehicle: entering a step, choosing, previewing,
 * restoring and finishing. Most are plain field holders that the caller fills in, while
 * TruckModifyDoneTAEvent.Of derives its values from the vehicle data.
 */
namespace Sdk.ThinkingAnalytics;

public sealed class TruckModifyEnterTAEvent() : AbstractTAEvent("Truck_Modify_Enter")
{
    public int truckstep,
        truckID,
        truckIndex;
    public bool isEnough,
        ischosen;
}

public sealed class NotEnoughWrenchesTAEvent() : AbstractTAEvent("notenoughwrenches")
{
    public int notenoughwrenchestype;
}

/// <summary>Tracked when the player has finished every vehicle and asks for more.</summary>
public sealed class PlayerRequestUpdate() : AbstractTAEvent("PlayerRequestUpdate");

public sealed class TruckEnterPreviewUITAEvent() : AbstractTAEvent("Enter_PreviewUI")
{
    public int truckID,
        truckIndex;
}

public sealed class TruckEnterRestoreUITAEvent() : AbstractTAEvent("Enter_RestoreUI")
{
    public const int FromRefitList = 1,
        FromPreview = 2;

    /// <summary>
    /// FromRefitList or FromPreview. The default 0 is neither, so the caller must set it.
    /// </summary>
    public int truckRestoretype;
    public int truckID,
        truckIndex;
}

public sealed class TruckEnterChooseUITAEvent() : AbstractTAEvent("Enter_ChooseUI")
{
    public int truckstep,
        truckID,
        truckIndex;
}

public sealed class TruckExitPreviewUITAEvent() : AbstractTAEvent("Exit_PreviewUI");

public sealed class TruckModifyDoneTAEvent() : AbstractTAEvent("Truck_Modify_Done")
{
    /// <summary>The step, as a <see cref="RefitCode"/>.</summary>
    public int truckstep;
    /// <summary>
    /// Of copies reassemblyType from isChosenAnew, while ischosen tells whether the step offers
    /// options at all.
    /// </summary>
    public bool reassemblyType,
        ischosen;

    /// <summary>The chosen option, counted from 1, or 0 for a step without options.</summary>
    public int truckstep_option;
    public int truckID,
        truckIndex;

    /// <summary>
    /// Builds the event from ids and a selectIndex that counts from 0. With selectIndex 2, a step
    /// with options gives ischosen true and truckstep_option 3, and a step without options gives
    /// false and 0.
    /// </summary>
    public static TruckModifyDoneTAEvent Of(int truckId, int stepId, int selectIndex, bool isChosenAnew)
    {
        // Looked up once and used for both ischosen and truckstep_option, so the two cannot
        // disagree.
        bool hasChoice = TruckDataQuery.InstanceZanth.IsStepHasMultipleChoiceWithTruckIndex(truckId, stepId);
        return new()
        {
            truckstep = RefitCode.Of(truckId, stepId, selectIndex),
            reassemblyType = isChosenAnew,
            ischosen = hasChoice,
            truckstep_option = hasChoice ? selectIndex + 1 : 0,
            truckID = truckId,
            truckIndex = TruckDataQuery.InstanceZanth.GetTruckIndexByTruckId(truckId),
        };
    }
}
