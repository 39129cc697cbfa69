/*
 * Plays the victory shows on a won table and checks that they leave nothing behind for the next
 * deal. The shows are text assets, handed to TableGame through Files, and a test picks one by
 * saving a list with only its number before PlayVictoryAni. EndVictoryAni must follow, whether the
 * show has run its time or is cut short. The remaining tests cover faulty values, the order of the
 * shows and a game without any.
 */
using System.Text;
using Newtonsoft.Json.Linq;

namespace Pelvane.Tests;

public class ShowTests
{
    /// <summary>
    /// All 52 cards on the four foundations, each from ace to king, which is the table a show
    /// starts from.
    /// </summary>
    const string Won =
        "F1: Ac 2c 3c 4c 5c 6c 7c 8c 9c Tc Jc Qc Kc; F2: Ah 2h 3h 4h 5h 6h 7h 8h 9h Th Jh Qh Kh; F3: As 2s 3s 4s 5s 6s 7s 8s 9s Ts Js Qs Ks; F4: Ad 2d 3d 4d 5d 6d 7d 8d 9d Td Jd Qd Kd";

    /// <summary>
    /// Names each asset by its file name without the extension. The query is lazy, so the files are
    /// read again whenever it is run through.
    /// </summary>
    internal static IEnumerable<(string, AssetKind, byte[])> Files =>
        from file in Directory.GetFiles(SourceContent.PathOf("configs/actionConfig"))
        select ("config/actionConfig/" + Path.GetFileNameWithoutExtension(file), AssetKind.Text, File.ReadAllBytes(file));

    /// <summary>A victory show rotates and moves the layer that holds the cards, and must restore it.</summary>
    [Theory]
    [CombinatorialShows]
    public void The_next_deal_finds_the_table_as_it_was(int number, float seconds)
    {
        using var game = new TableGame(more: Files);
        game.Lay(Won);
        GameStorageTool.SaveJson("_GAME_VICTORY_ANI_LIST", new List<int> { number });
        var show = game.Table.klondikeVictoryAniController.PlayVictoryAni();
        Assert.Equal(number, (int)show!.animType);
        // The 99 seconds of the second case are cut to the show's own length, so it stops right at
        // its end; .6 stops it midway.
        game.Run(Math.Min(seconds, show.waitToGameVictoryTime));
        game.Table.klondikeVictoryAniController.EndVictoryAni();
        game.Run(.1f);
        Assert.Equal(0, game.Table.klondikeCardController.AniRootTrans.ChildCount);

        game.Lay(
            "1: 9s; 2: -Kd 8h; 3: -Ac -Ad Ks; S: 2c 3c 4c 5c 6c 7c 8c 9c Tc Jc Qc Kc Ah 2h 3h 4h 5h 6h 7h 9h Th Jh Qh Kh As 2s 3s 4s 5s 6s 7s 8s Ts Js Qs 2d 3d 4d 5d 6d 7d 8d 9d Td Jd Qd"
        );
        game.Run(1); // cards that are dealt cannot be touched
        // The place is worked out from the card's position, and the red eight can go only onto the
        // black nine. A layer left turned or shifted would spoil the tap.
        game.Hand.Tap(TableGame.OnScreen(game.Card("8h")));
        game.Settle();
        // Skips "1: " and takes the five characters of the first pile.
        Assert.Equal("9s 8h", CardGame.Text[3..8]);
        Assert.Equal("", game.WhatIsWrong());
    }

    /// <summary>Supplies every victory show twice: interrupted while the cards leave the foundations, and at its end.</summary>
    sealed class CombinatorialShowsAttribute : Xunit.Sdk.DataAttribute
    {
        public override IEnumerable<object[]> GetData(System.Reflection.MethodInfo method) =>
            from type in Enum.GetValues<GameVictoryAniType>()
            from seconds in (float[])[.6f, 99]
            select new object[] { (int)type, seconds };
    }

    /// <summary>A show that the rules let pass must never keep the player from the result of the deal.</summary>
    [Fact]
    public void Whatever_value_of_a_show_is_wrong_it_is_refused_or_can_be_played()
    {
        // Puts one fault at a time into a show and keeps the texts that the rules accept; refused
        // ones need no playing.
        var wrong = (
            from file in Files
            let show = JObject.Parse(Encoding.UTF8.GetString(file.Item3))
            from fault in JsonFaults.Of(show, alike: 1)
            let text = JsonFaults.WithFault(show, fault.Path, fault.Kind)!.ToString()
            where ConfigFaults.IsAllowed("actionConfig/0", text)
            select (Name: $"{file.Item1} {fault.Path} {fault.Kind}", Text: text)
        ).ToArray();
        using var game = new TableGame(
            more: wrong.Select(static (one, i) => ($"config/actionConfig/{i}", AssetKind.Text, Encoding.UTF8.GetBytes(one.Text)))
        );
        // Assert.All goes on after a failure and lists each one with its name. The index is also
        // the asset's number, so it selects the faulty show.
        Assert.All(
            wrong.Index(),
            one =>
            {
                game.Lay(Won);
                GameStorageTool.SaveJson("_GAME_VICTORY_ANI_LIST", new List<int> { one.Index });
                var show = game.Table.klondikeVictoryAniController.PlayVictoryAni();
                game.Run(Math.Min(2, show!.waitToGameVictoryTime));
                game.Table.klondikeVictoryAniController.EndVictoryAni();
                Assert.Equal("", game.Errors == 0 ? "" : $"{Log.Latest.Last(static line => line.Kind == LogKind.Error)}");
            }
        );
    }

    [Fact]
    public void Every_show_comes_once_before_one_comes_again()
    {
        using var game = new TableGame(more: Files);
        int[] first = [3, 5, 6, 11, 12, 13];
        // The first round comes in this fixed order. Later rounds may be mixed, so they are sorted
        // before comparing.
        Assert.Equal(first, Next());
        for (int round = 0; round < 3; round++)
            Assert.Equal(first, Next().Order());

        // Draws as many shows as there are numbers in the list, six, which makes one full round;
        // the numbers themselves are ignored.
        int[] Next() => [.. first.Select(static _ => (int)GameVictoryAniFunc.instance.GetOneAnimData()!.animType)];
    }

    [Fact]
    public void Without_a_show_the_result_comes_at_once()
    {
        using var game = new TableGame(); // the files of the shows are missing
        game.Lay(Won);
        Assert.Null(game.Table.klondikeVictoryAniController.PlayVictoryAni());
    }
}
