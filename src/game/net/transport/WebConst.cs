namespace Zanth.Net;

/// <summary>The paths of the guest's login, of the cloud save, and of the requests that wait for it.</summary>
public static class WebConst
{
    public const string GuestLogin = "/account/login",
        racing_baseinfo = "/v2/racing/baseinfo",
        challenge_truck = "/v2/racing/racinghall",
        asynccloud = "/v2/data/asynccloud",
        cargo_entry = "/v2/endless/baseinfo",
        cargo_gift_infos = "/v2/endless/giftlist",
        cargo_award = "/v2/endless/getrewardv2",
        daily_task = "/v2/task/dailytask/dailytasklist",
        daily_reward = "/v2/task/dailytask/getdailytaskaward";
}
