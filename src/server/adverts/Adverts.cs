namespace Pelvane.Server;

/// <summary>Decides which adverts the game may show. Only rewarded adverts, which the player chooses to watch, are allowed.</summary>
internal static class Adverts
{
    const int Rewarded = 1,
        MoreWrenchesForWin = 220;

    public static void MapRoutes(Api api) =>
        api.Post(
            "/v2/client/getadshowv2",
            static call =>
            {
                int kind = call.Int("adtype"),
                    place = call.Int("adstage");
                return new(
                    new
                    {
                        adshow = new
                        {
                            canShow = kind == Rewarded,
                            adtype = kind,
                            adstage = place,
                            propreward = Array.Empty<object>(),
                            rewardmultiple = place == MoreWrenchesForWin ? 2 : 1,
                            adgarble = 0,
                        },
                    }
                );
            }
        );
}
