using Microsoft.AspNetCore.Builder;

namespace Pelvane.Server;

/// <summary>Everything that the server answers.</summary>
internal static class Services
{
    public static void Offer(WebApplication app, ServerOptions options)
    {
        var clock = new Clock(options.Time);
        var database = new Database(Path.Combine(options.Data, "server.db"), options.Log);
        app.Lifetime.ApplicationStopped.Register(database.Dispose);
        var accounts = new Accounts(database, clock);
        var sessions = new Sessions(database, accounts);
        var configs = new Configs(options.Content, options.Log);
        var played = new PlayedDeals(database);

        var api = new Api(app, sessions, clock, options.Log);
        if (options.Developer)
        {
            var troubles = new Troubles(options.Time);
            app.Use(troubles.Disturb);
            new Developer(clock, troubles).Offer(api);
        }
        clock.Offer(api);
        new Login(accounts, sessions).Offer(api);
        new Configuration(configs, options.DebugPassword).Offer(api);
        new Files(options.Content, configs).Offer(app);
        PrivacyPage.Offer(app);
        new LevelChoice(database, played, configs).Offer(api);
        new Solutions(options.Content).Offer(api);
        Adverts.Offer(api);
        new FlyingBee(database, clock).Offer(api);
        new Reports(database, clock, played).Offer(api);
        new Feedback(database, clock, options.Data).Offer(api);
        api.Otherwise(static _ => throw new Refusal(ResultCode.NotOffered));
    }
}
