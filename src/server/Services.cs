/*
 * Builds the server's features by hand, each from those created before it, and connects them to
 * the web application. The features share one database, one clock and one set of limits.
 * Middleware is added first, in the order in which requests pass through it, then the routes, and
 * a fallback refuses what is left. Some features are also tied together by events.
 */
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.HttpOverrides;

namespace Pelvane.Server;

/// <summary>Creates the server's features in the order of their dependencies and maps their routes.</summary>
internal static class Services
{
    public static void MapRoutes(WebApplication app, ServerOptions options)
    {
        var clock = new Clock(options.Time);
        var database = new Database(Path.Combine(options.Data, "players.db"), options.Log, options.MayStartEmpty);
        // ApplicationStopped comes after the web server has finished shutting down, so requests
        // that are still being answered then find the database open.
        app.Lifetime.ApplicationStopped.Register(database.Dispose);
        var limits = new Limits(options.Time);
        // Accounts counts new accounts against these limits by the sender's network. The same
        // object goes to the other features that take limits, so they draw on the same counts.
        var accounts = new Accounts(database, clock, limits);
        var sessions = new Sessions(database, clock);
        var days = new DayCounts(database, clock);
        var identities = new Identities(database, clock, limits);
        var cloud = new CloudSaves(database, accounts, options.Log);
        var bindings = new Bindings(database, accounts, sessions, identities, cloud);
        var profiles = new Profiles(database, bindings);
        var deletion = new AccountDeletion(database, sessions, bindings, identities);
        var configs = new Configs(options.Content, options.Log);
        // Reports adds the deals that players enter, and LevelChoice below gets the same object.
        var played = new PlayedDeals(database);
        var reports = new Reports(database, clock, played);
        var receipts = new Receipts(database);
        var allowance = new Allowance(database, days, sessions, options.PocketMoney);
        var orders = new Orders(database, clock, receipts);
        var block = new BlockProgress(database, reports);

        // Has to come before the guard and the routes, which would otherwise see the proxy's
        // address and scheme instead of the player's.
        if (options.IsBehindProxy)
            app.UseForwardedHeaders(new() { ForwardedHeaders = ForwardedHeaders.XForwardedFor | ForwardedHeaders.XForwardedProto });
        app.Use(new BrowserGuard(options).Check);
        var api = new Api(app, database, sessions, clock, limits, options);
        // Without a key, neither the fault middleware nor the developer routes exist. With one,
        // both share a single FaultInjector, so what the commands set there reaches the requests
        // passing through.
        if (options.DeveloperKey != "")
        {
            var faults = new FaultInjector(options.Time);
            app.Use(faults.Inject);
            new Developer(clock, faults, cloud).MapRoutes(api);
        }
        clock.MapRoutes(api);
        new Login(accounts, sessions, bindings, profiles, cloud, block).MapRoutes(api);
        identities.MapRoutes(api);
        IdentityPictures.MapRoutes(app);
        bindings.MapRoutes(api);
        profiles.MapRoutes(api);
        deletion.MapRoutes(api);
        cloud.MapRoutes(api);
        new Configuration(configs, options).MapRoutes(api);
        new DebugAccess(options, limits).MapRoutes(api);
        new Files(options.Content, configs).MapRoutes(app);
        PrivacyPage.MapRoutes(app);
        new Questionnaire(database, limits).MapRoutes(app, api);
        Updates.MapRoutes(app, options.LatestVersion);
        new LevelChoice(database, played, configs, options.Random).MapRoutes(api);
        new Solutions(options.Content).MapRoutes(api);
        var adverts = new Adverts(database, clock, days, configs, options.Adverts);
        adverts.MapRoutes(api);
        new FlyingBee(days).MapRoutes(api);
        // One object for racing, tasks, mail, invitations and gift chains, which is why it is
        // created before them.
        var claims = new Claims(database);
        claims.MapRoutes(api);
        var racing = new Racing(database, clock, cloud, profiles, claims, options);
        racing.MapRoutes(api);
        new DailyTasks(database, clock, configs, claims).MapRoutes(api);
        new Mail(database, clock, accounts, claims).MapRoutes(api);
        new Invitations(database, clock, accounts, claims).MapRoutes(api, deletion);
        InvitePage.MapRoutes(app);
        reports.MapRoutes(api);
        reports.AdvertReported += adverts.Count;
        block.MapRoutes(api);
        new Payments(database, receipts, allowance, options).MapRoutes(api);
        orders.MapRoutes(api);
        new GiftChains(database, clock, claims, orders).MapRoutes(api);
        var feedback = new Feedback(database, clock, options.Data);
        feedback.MapRoutes(api);
        // Deleting is raised before any row is removed, so the handler can still look up the
        // player's rows. An exception in it ends the deletion before the account's rows are
        // touched.
        deletion.Deleting += feedback.DeletePicturesOf;
        api.Fallback(static _ => throw new Refusal(ResultCode.NotOffered));
    }
}
