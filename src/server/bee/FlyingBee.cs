namespace Pelvane.Server;

/// <summary>Limits how often per day, and how soon again, the bee with its gift may cross a player's table.</summary>
internal sealed class FlyingBee(DayCounts days)
{
    const int FlightsPerDay = 5,
        CooldownSeconds = 90;
    const string Flight = "bee";

    public void MapRoutes(Api api)
    {
        api.Post("/v2/client/getlittlebee", call => FlightsLeft(call.Player));
        api.Post(
            "/v2/client/littlebeeshow",
            call =>
            {
                days.Add(call.Player, Flight);
                return FlightsLeft(call.Player);
            }
        );
    }

    Reply FlightsLeft(int player) =>
        new(new { flyadshowcd = CooldownSeconds, dailycount = Math.Max(0, FlightsPerDay - days.Today(player, Flight)) });
}
