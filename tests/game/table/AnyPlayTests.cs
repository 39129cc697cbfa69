using HostGameFramework.Runtime;
using Zanth;

namespace Pelvane.Tests;

public class AnyPlayTests
{
    /// <summary>A random player that uses every gesture and button of the table.</summary>
    sealed class Player(TableGame game, int seed)
    {
        readonly Random chance = new(seed);

        public string Act()
        {
            switch (chance.Next(100))
            {
                case < 30 when chance.Any(Moves.All()) is { } move:
                    return Drag(move);
                case < 60 when chance.Any(UpCards()) is { } card:
                    return Tap(card);
                case < 82:
                    return TapStock();
                case < 90:
                    return Ask(new KlondikeAskUndoEvent());
                case < 92:
                    return Ask(new KlondikeAskHintEvent());
                case < 95:
                    return Ask(new KlondikeAskUseMagicWandEvent(MoveType.MagicWand));
                case 95:
                    return Switch(SetType.RightHand);
                case 96:
                    return Switch(SetType.LargerNum);
                case 97:
                    return Switch(SetType.QuickPlay);
                default:
                    game.Run(chance.NextSingle());
                    return "waits";
            }
        }

        List<GameCard> UpCards() => [.. game.Views.GetAllPileData().Values.SelectMany(static pile => pile.upCards)];

        string Tap(GameCard card)
        {
            game.Hand.Tap(TableGame.OnScreen(card));
            return "taps " + Position.Name(card.CardIndexId);
        }

        string Drag(MoveCardsData move)
        {
            var card = game.Table.klondikeObjController.GetCurGameCardByCardId(
                GameCardFunc.instance.GetCardIdByCardIndexId(move.cardIndexId)
            )!;
            var (from, to) = (TableGame.OnScreen(card), TableGame.OnScreen(game.Views.NextPlace(move.targetPile)));
            game.Hand.Press(from);
            game.Hand.Move(to, frames: chance.Next(2, 20));
            game.Frame(chance.Next(15));
            game.Hand.Release();
            return $"drags {Position.Name(card.CardIndexId)} to {Position.Name(move.targetPile)}";
        }

        string TapStock()
        {
            game.Hand.Tap(TableGame.OnScreen(GameCardPosFunc.instance.GetCardPosByPileTypeAndCount(PilesType.Stock, 0, 0)));
            return "draws";
        }

        static string Ask<T>(T e)
        {
            CardGame.Send(e);
            return typeof(T).Name;
        }

        static string Switch(SetType setting)
        {
            var settings = CardGame.Model<UserModel>().userData.userSetData;
            CardGame.Send(new UserSettingChangeEvent(setting, settings[setting] = !settings[setting]));
            return $"{setting} {settings[setting]}";
        }
    }

    [Theory]
    [InlineData(1, false, GameMode.PushMap)]
    [InlineData(2, true, GameMode.Normal)]
    public void The_table_always_comes_to_rest_as_the_running_game_lies(int seed, bool draw3, GameMode mode)
    {
        using var game = new TableGame(seed, [.. TableGame.Plain(UICfg.GameNewResultPanel, UICfg.GameLosePanel), .. ShowTests.Files]);
        CardGame.Model<UserModel>().userData.userSetData[SetType.Draw3] = draw3;
        Play(
            game,
            seed,
            300,
            i =>
            {
                if (CardGame.Data.isVictory || i % 150 == 0)
                    game.Deal(mode);
            }
        );
    }

    /// <summary>Cards arrive and leave while a long column is still being compressed.</summary>
    [Fact]
    public void So_it_does_with_long_columns()
    {
        using var game = new TableGame(3, TableGame.Plain(UICfg.GameNewResultPanel, UICfg.GameLosePanel));
        Play(
            game,
            3,
            200,
            i =>
            {
                if (i % 10 == 0)
                    game.Lay(
                        "1: -3d -4d -5d -7d -8d Kh Qs Jd Tc 9h 8s; 2: Kc Qd; 3: 7h 6c 5h; 4: 2h; 5: 5c; 7: -2c -4c -6s -7s -8c -9c Ks Qh Jc Td 9s 8h 7c 6d 5s 4h 3c 2d As; W: 3h; S: Ac Ad Ah 2s 3s 4s 6h 9d Th Ts Js Jh Qc Kd"
                    );
            }
        );
    }

    static void Play(TableGame game, int seed, int operations, Action<int> prepare)
    {
        var player = new Player(game, seed);
        var done = new List<string>();
        for (int i = 0; i < operations; i++)
        {
            prepare(i);
            done.Add(player.Act());
            if (i % 4 == 0)
                continue; // some come before the last one has settled
            game.Settle();
            if (!CardGame.Data.isVictory && game.WhatIsWrong() is { Length: > 0 } wrong)
                Assert.Fail($"operation {i}: {wrong} after {string.Join(", ", done.TakeLast(8))}\n{CardGame.Text}");
        }
    }
}
