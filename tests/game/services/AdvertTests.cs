/*
 * Takes the rewarded advert from the question whether it may be shown to the reward or the
 * refusal. World builds a game whose network gives every request the same permission answer, and
 * its asked callback lets a test count the permission requests. The tests then move time by hand
 * and look at the reward callback, the open panels and the count of click blocks.
 */
using System.Text.Json;
using Sdk.Ad;
using Zanth;
using UIKit = GameFramework.Runtime.Kits.UIKit.UIKit;

namespace Pelvane.Tests;

public class AdvertTests
{
    const AdSdkDef_Zanth.ENUM_AD_LOCATION_Zanth Place = AdSdkDef_Zanth.ENUM_AD_LOCATION_Zanth.ShowMagicWandAds;

    /// <summary>
    /// The asked callback runs just for paths that begin with the permission address; other
    /// requests get the same answer uncounted.
    /// </summary>
    static NetWorld World(bool allowed = true, Action? asked = null) =>
        new(
            network: new FakeNetwork(request =>
            {
                if (request.RequestUri!.AbsolutePath.StartsWith("/v2/client/getadshow"))
                    asked?.Invoke();
                return FakeNetwork.Reply(
                    JsonSerializer.SerializeToUtf8Bytes(
                        new
                        {
                            code = 0,
                            data = new
                            {
                                adshow = new
                                {
                                    canShow = allowed,
                                    adtype = 1,
                                    propreward = new[] { new { id = 1001, num = 5 } },
                                    rewardmultiple = 2,
                                },
                            },
                        }
                    )
                );
            })
        );

    [Fact]
    public void The_reward_comes_at_the_end_and_only_then()
    {
        int asked = 0,
            rewards = 0;
        using var world = World(asked: () => asked++);
        (bool, int, float)? offer = null;
        // The answer's num of 5 and rewardmultiple of 2 arrive as separate values, giving (true,
        // 5, 2) and not a product of 10.
        GameAdController.Instance.CheckCanShowAdLocation(
            Place,
            new((can, goods, times) => offer = (can, goods.Single().num, times), UIKit.Root)
        );
        world.Frame(5);
        Assert.Equal((true, 5, 2), offer);

        GameAdController.Instance.ShowRewardAd(Place, () => rewards++);
        Assert.Equal(1, asked); // the permission was kept
        // Stops the scaled clock for the rest of the test. The advert must run on all the same, or
        // the reward below would never come.
        Engine.Clock.Scale = 0;
        world.Run(2);
        var advert = (AdvertPanel)UIKit.GetPanel(UICfg.AdvertPanel)!;
        // The question whether to leave halts the advert: five seconds pass without a reward.
        // After the player stays, 1.1 seconds more are enough.
        advert.OnClickLeave();
        world.Run(5);
        Assert.Equal(0, rewards);
        advert.OnClickStay();
        world.Run(1.1f);
        Assert.Equal((1, false), (rewards, UIKit.IsOpen(UICfg.AdvertPanel)));

        GameAdController.Instance.ShowRewardAd(Place, () => rewards++);
        world.Run(1);
        // Closing the panel from outside, one second in, must earn nothing, so rewards stays at 1.
        // By then asked is 2, so a permission does not serve for a second advert.
        UIKit.ClosePanel(UICfg.AdvertPanel);
        world.Run(5);
        Assert.Equal((1, 2), (rewards, asked));
        // A block left behind would keep the player from clicking anything.
        Assert.Equal(0, UIKit.Root.GetCurBlockClickCount());
        Assert.Equal(0, world.Errors);
    }

    [Fact]
    public void A_refused_advert_says_so_and_the_game_goes_on()
    {
        using var world = World(allowed: false);
        GameAdController.Instance.ShowRewardAd(Place, static () => Assert.Fail("nothing was earned"));
        // Clicks are blocked while the answer is awaited, and the block must go when the refusal
        // arrives.
        Assert.Equal(1, UIKit.Root.GetCurBlockClickCount());
        world.Frame(5);
        Assert.True(UIKit.IsOpen(UICfg.CommonTipPanel));
        Assert.Equal(0, UIKit.Root.GetCurBlockClickCount());
    }
}
