/*
 * Feeds JSON to WebResult.Read and checks the resulting code, without network or game world.
 */
namespace Pelvane.Tests;

/// <summary>A response that breaks the nullability of its type counts as none, so its request is repeated or its error is shown.</summary>
public class ResponseTests
{
    /// <summary>
    /// The envelope always says code 0, so any other code was set by Read because of the data.
    /// </summary>
    static int CodeOf<T>(string data) => WebResult<T>.Read($$"""{"code":0,"data":{{data}}}""").code;

    [Fact]
    public void A_response_with_null_in_a_list_or_without_a_needed_member_is_unreadable()
    {
        // One null entry spoils a whole list, even beside a good one as in the last case.
        int[] codes =
        [
            CodeOf<LoginResult>("{}"),
            CodeOf<LoginResult>("""{"userid":1,"sessionid":null}"""),
            CodeOf<LoginResult>("""{"userid":1,"sessionid":"token","bind":[null]}"""),
            CodeOf<CargoGiftsData>("""{"period":1,"giftlist":[],"showindex":0}"""),
            CodeOf<RaceRankResultData>("""{"ranklist":null}"""),
            CodeOf<DeliveryOrderResult>("""{"state":1,"purchaselist":[{"orderid":"1"},null]}"""),
        ];
        Assert.All(codes, static code => Assert.Equal(WebResultCode.NetError, code));
    }

    [Fact]
    public void A_member_with_a_default_may_be_missing()
    {
        var login = WebResult<LoginResult>.Read("""{"code":0,"data":{"userid":1,"sessionid":"token"}}""");
        Assert.Equal((WebResultCode.Success, ""), (login.code, login.data?.nick));
        // Leaving ranklist out is fine, while an explicit null for it is refused in the test
        // above.
        Assert.Equal(WebResultCode.Success, CodeOf<RaceRankResultData>("{}"));
    }
}
