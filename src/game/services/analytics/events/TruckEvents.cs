/*
 * Builds the analytics event for a finished refit step. Callers use Of, which combines their
 * arguments with lookups in TruckDataQuery and returns the event untracked.
 */
using Zanth;

namespace Sdk.ThinkingAnalytics;

public sealed class TruckModifyDoneTAEvent() : AbstractTAEvent("Truck_Modify_Done")
{
    /// <summary>A <see cref="RefitCode"/>.</summary>
    public int truckstep;
    public bool reassemblyType, ischosen;
    /// <summary>From 1; 0 for a step without a choice.</summary>
    public int truckstep_option;
    public int truckID, truckIndex;

    /// <summary>
    /// Passes selectIndex to RefitCode as it is, but reports the option one higher: index 0 becomes
    /// option 1, which keeps 0 free for steps without a choice.
    /// </summary>
    public static TruckModifyDoneTAEvent Of(int truckId, int stepId, int selectIndex, bool isChosenAnew)
    {
        // Decides both ischosen and truckstep_option.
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
