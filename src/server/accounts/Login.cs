using Zanth;

namespace Pelvane.Server;

/// <summary>Logs a device in to its guest account, which the first login creates.</summary>
internal sealed class Login(Accounts accounts, Sessions sessions, CloudSaves cloud)
{
    const int Guest = 1,
        Solitaire = 1;

    public void MapRoutes(Api api) => api.Post("/account/login", LogIn, anonymous: true);

    Reply LogIn(Call call)
    {
        var sent = call.Form["clouddata"] is [] or ["{}"] ? null : CloudSaves.Read(call, "clouddata");
        var account = accounts.FindOrCreate(call.Device, call.Header("version"), call.Address);
        var newer = sent == null ? null : cloud.Offer(account.UserId, sent);
        return new(
            new
            {
                userid = account.UserId,
                sessionid = sessions.Begin(account.UserId, call.Device),
                statisticid = account.Statistic,
                areacode = "US",
                register = account.IsNew,
                nick = "",
                avatarid = 0,
                avatartype = 0,
                usertype = Guest,
                playType = Solitaire,
                blockdata = (object?)null,
                bind = Array.Empty<object>(),
                cover = newer == null ? 0 : SynchroniesConst.ServerCopyWins,
                createversion = account.CreateVersion,
                clouddata = newer?.ToJson(),
                supportgame = new { overtype = 0, supportgames = new[] { Solitaire } },
            }
        )
        {
            CreateVersion = account.CreateVersion,
        };
    }
}
