/*
 * Defines the race's analytics events, from failed requests through the race itself to the
 * season's settlement. Each class passes its event's name to AbstractTAEvent as a literal, so
 * renaming a class leaves the event's name as it is. Where an event has data, public fields hold
 * it, and whoever creates the event fills them. Strings and lists start non-null, while a number
 * that nobody sets stays 0 and looks like a measured zero.
 */
namespace Race;

// In all race events, "competitiontheme" is the race truck's id and "seasonTimeRange" holds the season's dates.

public sealed class RaceGetLeaderBoardFailTAEvent() : AbstractTAEvent("racinggetleaderboardfail")
{
    public string failreason = "";
}

public sealed class RaceEnterFailTAEvent() : AbstractTAEvent("racingenterfail")
{
    public string failreason = "";
    public string failDetailReason = "";
}

public sealed class RacePageOpenTAEvent() : AbstractTAEvent("racingpageopen")
{
    public string competitiontheme = "";
    public int entrytimes;
    /// <summary>
    /// Each event gets a new list here. Assigning an existing list shares it, so a later change to
    /// that list shows in the event too.
    /// </summary>
    public List<int> playercompetitionvehicle = [];
    public int tiredurability;
    public string seasonTimeRange = "";
}

/// <summary>
/// The shift lesson's step 4 is also ShiftLessonReport in RaceSimulator, which hands it on as a
/// number, whereas buttontype is text.
/// </summary>
public sealed class RaceCompleteGuideTAEvent() : AbstractTAEvent("completeracingtutorial")
{
    /// <summary>The step: 2 sign-up, 3 first hall visit, 4 shift lesson, 5 first result, 6 return to the hall, 7 rules, 8 leaderboard.</summary>
    public string buttontype = "";
    public string competitiontheme = "";
}

public sealed class RaceMatchTAEvent() : AbstractTAEvent("entermatchinterface")
{
    public string competitiontheme = "";
    public float playerbestscore;
    public float opponentbestscore;
    public string opponentinfo = "";
    public string matchmethod = "";
    public string seasonTimeRange = "";
}

/// <summary>
/// The opponent's vehicles are a field of this event and not of the exit event, so a report on a
/// finished race has to take them from here.
/// </summary>
public sealed class RaceEnterSceneTAEvent() : AbstractTAEvent("enterracingscene")
{
    public string competitiontheme = "";

    /// <summary>It is 1 for a free try and 2 for a paid one.</summary>
    public int competitiontype;
    public int numbertrophies;
    public int entrytimes;
    public List<int> playercompetitionvehicle = [];
    public int tiredurability;
    public List<int> opponentcompetitionvehicle = [];
    public string opponentinfo = "";
    public string seasonTimeRange = "";
}

public sealed class RaceExitSceneTAEvent() : AbstractTAEvent("exitracingscene")
{
    public string competitiontheme = "";
    public int exittimes;
    public int tiredurability;
    public float totaltime;
    public float finishlinespeed;
    public float zerotosixtykmphtime;
    public float zerotohundredkmphtime;
    public int leaderboardranking;
    public int rankingchanges;

    /// <summary>It is 1 for a free try and 2 for a paid one.</summary>
    public int competitiontype;
    public int numbertrophies;
    public bool winlossresult;
    public string seasonTimeRange = "";
    public int userType;
    public int botLevel;
}

public sealed class RaceBurnoutStartTAEvent() : AbstractTAEvent("BurnoutStart")
{
    public string competitiontheme = "";
    public string seasonTimeRange = "";
    public int currentRank;
    public int trophiesOwned;
    public int entryTimes;
}

/// <summary>
/// Repeats the five fields of BurnoutStart and adds the range and the engine speed. Both burnout
/// events write entryTimes where the upshift and scene events write entrytimes. C# tells the two
/// apart, so code that fills one does not fit the other.
/// </summary>
public sealed class RaceBurnoutStatusTAEvent() : AbstractTAEvent("BurnoutStatus")
{
    public string competitiontheme = "";
    public string seasonTimeRange = "";
    public int currentRank;
    public int trophiesOwned;
    public int entryTimes;
    public string burnoutRange = "";
    public int engineRPMAtShift;
}

public sealed class RaceUpShiftTAEvent() : AbstractTAEvent("upshift")
{
    public string competitiontheme = "";
    public int leaderboardranking;
    public int numbertrophies;
    public int entrytimes;
    public float shifttime;
    public string shiftrange = "";
    public int shiftcount;
    public float distancetoopponent;
    public int enginerpmonshift;
    public string seasonTimeRange = "";
}

/// <summary>
/// The name alone is the message, so the class needs no body.
/// </summary>
public sealed class RaceStartLoadingTAEvent() : AbstractTAEvent("startloadingracingscene");

public sealed class RaceSceneLoadedTAEvent() : AbstractTAEvent("racingsceneloaded");

public sealed class RaceWeeklyRaceJoinPopupTAEvent() : AbstractTAEvent("weeklyracejoinpopup")
{
    public int playerpreviousranking;
    public string competitiontheme = "";
    public string seasonTimeRange = "";
}

/// <summary>
/// Only 1 and 2 have a meaning in seasonwelcomepopupclosedtype, so the 0 of a new event shows that
/// the type was not set.
/// </summary>
public sealed class RaceSeasonWelcomePopUpClosedTAEvent() : AbstractTAEvent("seasonwelcomepopupclosed")
{
    public string competitiontheme = "";

    /// <summary>It is 1 when the player closed the panel and 2 when they signed up.</summary>
    public int seasonwelcomepopupclosedtype;
    public string seasonTimeRange = "";
}

public sealed class RaceEnterLeaderBoardTAEvent() : AbstractTAEvent("entertheleaderboard")
{
    public string entertheleaderboardtype = "";
    public string leaderboardtype = "";
    public string competitiontheme = "";
    public string seasonTimeRange = "";
}

public sealed class RaceSeasonSettlementTAEvent() : AbstractTAEvent("seasonsettlement")
{
    public string competitiontheme = "";
    public int finalnumbertrophies;
    public int finalranking;
    public int earnedWrenchTokenNum;
    public string seasonTimeRange = "";
}
