/*
 * Holds the analytics events for story dialogues and the panel that offers to skip a story. Start,
 * end and skip each carry a dialogueID, which is empty until the caller sets it.
 */
namespace Sdk.ThinkingAnalytics;

public sealed class TruckDialogueStartTAEvent() : AbstractTAEvent("TruckDialogueStart")
{
    public string dialogueID = "";
}

public sealed class TruckDialogueEndTAEvent() : AbstractTAEvent("TruckDialogueEnd")
{
    public string dialogueID = "";
}

public sealed class TruckDialogueSkipTAEvent() : AbstractTAEvent("TruckSkip")
{
    public string dialogueID = "";
}

public sealed class SkipStoryPanelShowTAEvent() : AbstractTAEvent("SkipStoryPanelShow");

public sealed class SkipStoryPanelClickTAEvent() : AbstractTAEvent("SkipStoryPanelClick")
{
    /// <summary>The player's answer: 1 is yes and 2 is no.</summary>
    public int clickType;
}
