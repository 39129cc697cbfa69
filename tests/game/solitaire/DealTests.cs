/*
 * Checks where the cards of a deal come from and how they are laid out: fixed first deals, journey
 * rows, the server's offer and local pools. xUnit builds the class anew for each test, so world is
 * a fresh game, which the static CardGame members read and drive. Answer plays the server's reply,
 * while world.Server decides what happens when a deal asks for one. PassFirstDeals has to run
 * before a test in which an answer should count.
 */
namespace Pelvane.Tests;

public sealed class DealTests : IDisposable
{
    const int FirstDeals = 5;

    readonly CardGame world = new();
    static PushMapActivityModel Journey => CardGame.Model<PushMapActivityModel>();

    public void Dispose() => world.Dispose();

    /// <summary>
    /// Leaves the game before its sixth deal, the first that takes cards from the server.
    /// </summary>
    void PassFirstDeals()
    {
        for (int i = 0; i < FirstDeals; i++)
            world.NewDeal(GameMode.PushMap);
    }

    /// <summary>Simulates the server's response to a deal request, as its controller passes it on.</summary>
    static void Answer(string? deal, int updown = 0)
    {
        // The data is stored before the event is raised, because a waiting deal takes it up at
        // once. A null deal reports failure.
        CardGame.Levels.SetSeverLevelData(
            deal == null
                ? null
                : new()
                {
                    useserver = 1,
                    levelid = deal,
                    passratiodifficultyvalue = 7,
                    combocountdifficultyvalue = 2,
                    updown = updown,
                }
        );
        CardGame.Send(new AskServerLevelEndEvent(deal != null));
    }

    static string Deal(int seed) => CardGame.Deal(new(seed));

    [Fact]
    public void A_deal_string_is_laid_out_column_by_column()
    {
        // One character stands for one card. The first 28 fill the columns row by row: positions 0
        // to 6 go to columns 1 to 7, positions 7 to 12 to columns 2 to 7, so column 3 gets 2, 8
        // and 13 (3c, 9c, Ah).
        const string Ordered = "0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnop";
        CardGame.Game.simulateLevel = Ordered;
        var deals = CardGame.Listen<KlondikeDealCardsEventArgs>();
        world.NewDeal();
        Assert.Equal(Ordered, new(Assert.Single(deals).levelData));
        Assert.Equal(
            "1: Ac; 2: -2c 8c; 3: -3c -9c Ah; 4: -4c -Tc -2h 6h; 5: -5c -Jc -3h -7h Th; 6: -6c -Qc -4h -8h -Jh Kh; 7: -7c -Kc -5h -9h -Qh -As 2s",
            CardGame.Text[..CardGame.Text.IndexOf("; S")]
        );
        // The other 24 lie in reverse: S, at position 28, is last in the list and p is first.
        var stock = CardGame.Cards[PilesType.Stock].downCards;
        Assert.Equal((24, "p", "S"), (stock.Count, stock[0].cardId, stock[^1].cardId));
    }

    [Fact]
    public void Everyone_begins_with_the_same_deals_and_goes_on_with_the_servers()
    {
        string served = Deal(1);
        // The answer is there before the first deal, yet the five deals below must not use it,
        // whatever their mode.
        Answer(served);
        for (int i = 0; i < FirstDeals; i++)
        {
            world.NewDeal(i % 2 == 0 ? GameMode.PushMap : GameMode.Normal);
            Assert.Equal((Journey.PushMapLevelConfig!.data![i], 0), (CardGame.Data.curLevelStr, CardGame.Data.levelType));
        }
        world.NewDeal(GameMode.PushMap);
        Assert.Equal((served, 1, "7.2"), (CardGame.Data.curLevelStr, CardGame.Data.levelType, CardGame.Levels.DifficultyText));

        // A replay keeps the cards, the mode and the count of new deals, but no longer has the
        // served deal's level type 1.
        world.NewDeal(type: DealType.Replay);
        Assert.Equal(
            (served, 0, 1, FirstDeals + 1),
            (
                CardGame.Data.curLevelStr,
                CardGame.Data.levelType,
                CardGame.Levels.curLevelReplayCount.Value,
                CardGame.Levels.newDealCount.Value
            )
        );
        Assert.Equal(GameMode.PushMap, CardGame.Game.gameMode);

        // A served deal is played once: a player who leaves it gets other cards.
        world.NewDeal(GameMode.PushMap);
        Assert.NotEqual(served, CardGame.Data.curLevelStr);
    }

    /// <summary>
    /// Each row gives the server's behaviour and the seconds until the cards must be there. With 0
    /// they come inside NewDeal; otherwise clicks stay blocked until they do. The late answer needs
    /// 900 milliseconds, and a silent server is given up within 2.1 seconds.
    /// </summary>
    [Theory]
    [InlineData("refuses", 0)]
    [InlineData("answers late", 1)]
    [InlineData("answers nothing", 2.1f)]
    [InlineData("answers garbage", 0)]
    public void A_deal_comes_whatever_the_server_does(string server, float wait)
    {
        PassFirstDeals();
        string late = Deal(2);
        // The garbage answer reports success but has four cards instead of 52, so the game itself
        // must reject it.
        world.Server = server switch
        {
            "answers late" => () => TimerManager.InstanceZanth.SetTimeout(_ => Answer(late), this, 900),
            "answers nothing" => () => { },
            "answers garbage" => () => Answer("0123"),
            _ => () => Answer(null),
        };
        var deals = CardGame.Listen<KlondikeDealCardsEventArgs>();
        world.NewDeal(GameMode.PushMap);
        Assert.Equal(wait == 0 ? 1 : 0, deals.Count);
        Assert.Equal(wait == 0 ? 0 : 1, GameFramework.Runtime.Kits.UIKit.UIRoot.Instance.GetCurBlockClickCount());
        world.Run(wait);
        Assert.Equal(server == "answers late" ? late : CardGame.Data.curLevelStr, new(Assert.Single(deals).levelData));
        Assert.True(CardGame.Data.HasWholeDeck());
        Assert.Equal(0, GameFramework.Runtime.Kits.UIKit.UIRoot.Instance.GetCurBlockClickCount());

        // A late response is kept for the next deal.
        world.Server = static () => { };
        // No deal is waiting, so this answer deals nothing. With the server silent, the next deal
        // can get Deal(3) from here alone.
        Answer(Deal(3));
        Assert.Single(deals);
        world.NewDeal(GameMode.PushMap);
        Assert.Equal(Deal(3), CardGame.Data.curLevelStr);
    }

    [Fact]
    public void A_journey_level_with_a_task_is_played_with_its_own_cards()
    {
        PassFirstDeals();
        var rows = Journey.PushMapLevelConfig!;
        // A number other than 0 in either place makes a task, so the current row has one, odd or
        // even.
        for (int row = 0; row < CardGame.PoolSize; row++)
            rows.type![row] = row % 2 == 0 ? [1, 0] : [0, 8];
        Answer(Deal(4));
        world.NewDeal(GameMode.PushMap);
        // The row's own cards go before the served deal, which stays stored for the next one.
        Assert.Equal((rows.data![Journey.NowPushMapLevelIndex.Value], 0), (CardGame.Data.curLevelStr, CardGame.Data.levelType));
        rows.type![Journey.NowPushMapLevelIndex.Value] = [0, 0];
        world.NewDeal(GameMode.PushMap);
        Assert.Equal(Deal(4), CardGame.Data.curLevelStr);
    }

    [Fact]
    public void The_number_of_drawn_cards_changes_with_a_new_deal_only()
    {
        world.NewDeal();
        // The setting is taken up when new cards are dealt; a replay keeps the rule of the game it
        // repeats.
        CardGame.Model<UserModel>().userData.userSetData[SetType.Draw3] = true;
        world.NewDeal(type: DealType.Replay);
        Assert.False(CardGame.Game.isDraw3);
        world.NewDeal();
        Assert.True(CardGame.Game.isDraw3);
    }

    [Fact]
    public void In_a_level_with_a_task_the_number_of_drawn_cards_changes_with_the_same_deal_too()
    {
        world.NewDeal(GameMode.PushMap);
        // Written after the first deal, so that the replay finds a task in the current row and
        // reads the setting again.
        Journey.PushMapLevelConfig!.type![Journey.NowPushMapLevelIndex.Value] = [(int)PushMapTaskLimitType.StepLimit, 0];
        CardGame.Model<UserModel>().userData.userSetData[SetType.Draw3] = true;
        world.NewDeal(GameMode.PushMap, DealType.Replay);
        Assert.True(CardGame.Game.isDraw3);
    }

    [Theory]
    [InlineData(GameMode.PushMap, true)]
    [InlineData(GameMode.Normal, false)]
    public void Cards_carry_gems_only_where_a_win_pays_them(GameMode mode, bool carry)
    {
        CardGame.Game.LevelGemForUI = 2;
        world.NewDeal(mode);
        Assert.Equal(
            (carry, 0),
            (GameDataDealController.instance.AllCardData.Values.Any(static card => card.token > 0), CardGame.Game.LevelGemForUI)
        );
    }

    [Fact]
    public void New_players_play_fixed_deals_in_order_and_the_rest_is_chance()
    {
        var levels = GameLevelController.instance;
        List<string> Pool(string name) => CardGame.Levels.LevelConfig_Zanth[name].data!;
        string[] first = [.. Enumerable.Range(0, 20).Select(_ => levels.GetNormalLevel(DealType.NewDeal))];
        Assert.Equal([.. Pool("fixedLevels"), .. Pool("guideLevels")], first);
        // The sorted lists match only if the 200 draws reach every deal of the pool and none
        // outside it.
        string[] later = [.. Enumerable.Range(0, 200).Select(_ => levels.GetNormalLevel(DealType.NewDeal)).Distinct()];
        Assert.Equal(Pool("newDealLevels2").Order(), later.Order());
        Assert.Contains(levels.GetNormalLevel(DealType.Random), Pool("randomLevels"));
        CardGame.Game.isDraw3 = true;
        Assert.Contains(levels.GetNormalLevel(DealType.NewDeal), Pool("draw3NewDealLevels"));
    }

    [Fact]
    public void A_pool_from_outside_with_a_broken_deal_or_a_list_of_another_length_changes_nothing()
    {
        var levels = GameLevelController.instance;
        string good = Deal(5);
        levels.UpdateLevelCommands("randomLevels", $$"""{"version":"2","data":["{{good}}"]}""");
        // Too short, the first card twice, and a character that is no card. Each stands beside a
        // sound deal, so one bad entry must reject the whole pool.
        foreach (string broken in (string[])["0123", good[..51] + good[0], good[..51] + "z"])
            levels.UpdateLevelCommands("randomLevels", $$"""{"version":"3","data":["{{Deal(6)}}","{{broken}}"]}""");
        levels.UpdateLevelCommands("randomLevels", "<html>");
        Assert.Equal([good], CardGame.Levels.LevelConfig_Zanth["randomLevels"].data);

        var journey = Journey.PushMapLevelConfig;
        // One deal but two type rows; the old config object must stay in place.
        levels.UpdatePushMapLevelCommands($$"""{"version":"2","data":["{{good}}"],"type":[[1,1],[2,2]],"param":[[1]]}""", "journeyMaps1");
        Assert.Same(journey, Journey.PushMapLevelConfig);
    }
}
