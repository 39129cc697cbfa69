namespace Pelvane;

/// <summary>A plug-in that carries one feature's progress to the cloud save and back.</summary>
public interface ICloudSaveSection
{
    /// <summary>Sections are applied in ascending order. One that reads what another has restored needs a higher number.</summary>
    int Order => 0;

    /// <summary>Whether a player sees all that it restores. A copy that looks like the progress here then brings nothing new.</summary>
    bool IsAllSeen => false;

    /// <summary>Fills in the feature's fields. The same progress must always give the same bytes.</summary>
    void Write(CloudCopy copy);

    /// <summary>Checks a copy without changing anything. When any section refuses, no section is applied.</summary>
    bool CanApply(CloudCopy copy) => true;

    /// <summary>Replaces the feature's progress and stores it. All sections run in one frame, which is stored as one transaction.</summary>
    void Apply(CloudCopy copy);

    /// <summary>
    /// Notes what the player has done here, before a copy from another computer is applied that may lack it. The result then does it again in the
    /// new progress, as far as it can be paid for there, and returns whether anything was missing.
    /// </summary>
    Func<bool>? NoteDoneHere() => null;

    /// <summary>
    /// Returns what does here again what the player has done on another computer, as far as it can be paid for, or null when nothing is missing.
    /// </summary>
    Func<bool>? FindMissing(CloudCopy other) => null;

    /// <summary>Whether the hall must start anew to show what was missing, so that the player is asked before.</summary>
    bool NeedsRestart => true;
}
