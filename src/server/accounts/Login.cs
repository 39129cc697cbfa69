using Zanth;

namespace Pelvane.Server;

/// <summary>Logs a game in by its device, by its last session, or by an identity, and settles whose progress is the newer one.</summary>
internal sealed class Login(
    Accounts accounts,
    Sessions sessions,
    Bindings bindings,
    Profiles profiles,
    CloudSaves cloud,
    BlockProgress block
)
{
    const int Solitaire = 1,
        BlockPuzzle = 2;

    public void MapRoutes(Api api)
    {
        api.Post("/account/login", LogInGuest, anonymous: true);
        api.Post("/v2/account/verifylogin", LogInAgain, anonymous: true);
        api.Post("/v2/account/facebooklogin", call => LogInWithIdentity(call, AccountType.Facebook), anonymous: true);
        api.Post("/v2/account/applelogin", call => LogInWithIdentity(call, AccountType.Apple), anonymous: true);
    }

    /// <summary>A device's first login creates its account, which stays the device's own when the player gives it a sign-in.</summary>
    Reply LogInGuest(Call call)
    {
        sessions.RefuseIfDeleted(call.Header("sessionid"));
        var account = accounts.FindOrCreate(call.Device, call.Header("version"), call.Network);
        return Respond(call, account, TypeOf(account.UserId), () => OfferSentCopy(call, account.UserId));
    }

    Reply LogInAgain(Call call)
    {
        int userid =
            sessions.Find(call.Header("userid"), call.Header("sessionid"), call.Device) ?? throw new Refusal(ResultCode.LoginExpired);
        return Respond(call, accounts.Get(userid), TypeOf(userid), () => OfferSentCopy(call, userid));
    }

    AccountType TypeOf(int userid) => bindings.Of(userid).FirstOrDefault()?.Type ?? AccountType.Guest;

    /// <summary>On a switch the sent progress belongs to the old account. It is never stored, and the new account's copy is always sent.</summary>
    Reply LogInWithIdentity(Call call, AccountType type)
    {
        int userid = bindings.OwnerOf(bindings.Authenticate(call, type)) ?? throw new Refusal(ResultCode.InvalidToken);
        return Respond(
            call,
            accounts.Get(userid),
            type,
            () =>
                accounts.IsPlayedBy(call, userid) ? OfferSentCopy(call, userid)
                : cloud.Find(userid) is { } copy ? new(SynchroniesConst.ServerCopyWins, copy)
                : default
        );
    }

    /// <summary>A missing or damaged copy does not fail the login.</summary>
    CloudVerdict OfferSentCopy(Call call, int userid)
    {
        try
        {
            return cloud.Offer(userid, call, CloudCopy.Parse(call.Form["clouddata"].ToString()));
        }
        catch (FormatException)
        {
            return default;
        }
    }

    /// <param name="chooseCopy">Stores the copy that the login carries, or returns the server's one.</param>
    Reply Respond(Call call, Account account, AccountType type, Func<CloudVerdict> chooseCopy)
    {
        bool isSaved = cloud.Find(account.UserId) != null;
        var (cover, serverCopy) = chooseCopy();
        var profile = profiles.Get(account.UserId);
        return new(
            new
            {
                userid = account.UserId,
                sessionid = sessions.Begin(account.UserId, call.Device, presented: call.Header("sessionid")),
                statisticid = account.Statistic,
                areacode = "US",
                register = account.IsNew,
                nick = profile.Nick,
                avatarid = profile.AvatarId,
                avatartype = profile.AvatarType,
                usertype = (int)type,
                playType = Solitaire,
                // The game takes over by itself what an unseen copy brings, and its wrenches with it.
                blockdata = cover == SynchroniesConst.ServerCopyIsUnseen
                    ? null
                    : block.Of(account.UserId, isSaved ? serverCopy ?? cloud.Find(account.UserId) : null),
                bind = bindings.Of(account.UserId).ConvertAll(binding => binding.Describe(call, isLoggedIn: binding.Type == type)),
                cover,
                createversion = account.CreateVersion,
                clouddata = serverCopy?.ToJson(),
                supportgame = new { overtype = 0, supportgames = new[] { Solitaire, BlockPuzzle } },
            }
        )
        {
            CreateVersion = account.CreateVersion,
        };
    }
}
