/*
 * Holds the analytics events around a card deal: its start, its end, the moments when no move is
 * left, the beginner guide and the choice of game. Each class hands a fixed event name to
 * AbstractTAEvent and adds public fields, which the caller fills in before it tracks the event.
 * Nothing here checks the fields, so a number that is left out stays 0 and a text or list stays
 * null.
 */
namespace Sdk.ThinkingAnalytics;

public sealed class LevelEnterTAEvent() : AbstractTAEvent("enteLevel")
{
    public string? levelenddifficulty,
        clearanceConditions,
        limitConditions,
        onlyPassId;
    public int playTime,
        levelType,
        difficulty,
        buff,
        entryType,
        selecttype;
}

public sealed class LevelExitTAEvent() : AbstractTAEvent("exitLevel")
{
    public int quitType1,
        quitType2,
        playTime,
        levelType,
        buff,
        entryType,
        selecttype;
    public string? levelenddifficulty,
        clearanceConditions,
        onlyPassId;

    /// <summary>The duration of the deal, in seconds.</summary>
    public long cardGameDuration;
    public int finalScore,
        remainingSteps,
        effSteps,
        progressSteps,
        eliminated,
        promptTimes,
        magicTimes,
        undoTimes,
        solitaireSteps,
        good,
        efficientOperation;
    public int misclick,
        misdrag,
        deadCnt,
        correctlydrag,
        correctlyclick,
        nosolutionhint,
        nosolutionundo;
    /// <summary>
    /// These stay null until the caller assigns a list, so create one before adding to it.
    /// </summary>
    public List<int>? promptsteps,
        magicsteps,
        undosteps,
        Floplist,
        SolitaireStepslist;
}

/// <summary>Tracked when the player is told that no useful move is left.</summary>
public class NoSolutionTwoTAEvent : AbstractTAEvent
{
    public NoSolutionTwoTAEvent()
        : this("nosolution2") { }

    /// <summary>
    /// Lets a derived event reuse the fields under its own name. Being private protected, it is
    /// open only to subclasses in this assembly.
    /// </summary>
    private protected NoSolutionTwoTAEvent(string eventKey)
        : base(eventKey) { }

    public string? levelenddifficulty,
        onlyPassId;
    public int playTime,
        levelType,
        progressSteps;
    public List<string>? deadcardstatus;
}

/// <summary>
/// Inherits from NoSolutionTwoTAEvent, so a type test for that class matches this event too.
/// </summary>
public sealed class NoSolutionTAEvent() : NoSolutionTwoTAEvent("nosolution")
{
    public int deadType;
}

public sealed class BeginnerGuideTAEvent() : AbstractTAEvent("beginnerguide")
{
    public int beginnerguidetype;
}

/// <summary>Tracked when the player is asked which game to play.</summary>
public sealed class GameSelectTipPopTAEvent() : AbstractTAEvent("gameplaypopup")
{
    public int gameplaypopuptype;
}

public sealed class GameSelectTAEvent() : AbstractTAEvent("clickgameplaypopuptype")
{
    public int clickgameplaypopuptype;
}
