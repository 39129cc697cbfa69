using Zanth;

namespace Race;

/// <summary>The steps of the tutorial that the race's panels depend on.</summary>
static class RaceGuides
{
    public const string FirstVisit = "1008_2",
        FirstShift = "1008_3",
        BackInHall = "1008_5",
        Leaderboard = "1008_6";

    static GuideModel Guides => GameArchitecture.Interface.GetModel<GuideModel>();

    public static bool IsComplete(string step) => Guides.completeGuideMap.GetValueOrDefault(step);

    public static void Complete(string step)
    {
        Guides.completeGuideMap[step] = true;
        Guides.SaveGuideCompleteData();
    }
}
