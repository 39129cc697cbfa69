using HostGameFramework.Runtime;
using Zanth;

namespace Pelvane.Tests;

public class AnyPlayTests
{
    /// <summary>Does with hand and buttons whatever the table lets a player do.</summary>
    sealed class Player(TableGame game, int seed)
    {
        readonly Random chance = new(seed);

        public string Act()
        {
            switch (chance.Next(100))
            {
                case < 30 when chance.Any(Moves.All()) is { } move: return Drag(move);
                case < 60 when chance.Any(UpCards()) is { } card: return Tap(card);
                case < 82: return TapStock();
                case < 90: return Ask(new KlondikeAskUndoEvent());
                case < 92: return Ask(new KlondikeAskHintEvent());
                case < 95: return Ask(new KlondikeAskUseMagicWandEvent(MoveType.MagicWand));
                case 95: return Switch(SetType.RightHand);
                case 96: return Switch(SetType.LargerNum);
                case 97: return Switch(SetType.QuickPlay);
                default: game.Run(chance.NextSingle()); return "waits";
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
            var card = game.Table.klondikeObjController.GetCurGameCardByCardId(GameCardFunc.instance.GetCardIdByCardIndexId(move.cardIndexId))!;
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
        var player = new Player(game, seed);
        var done = new List<string>();
        for (int i = 0; i < 300; i++)
        {
            if (CardGame.Data.isVictory || i % 150 == 0) game.Deal(mode);
            done.Add(player.Act());
            if (i % 4 == 0) continue;       // some come before the last one has settled
            game.Settle();
            if (!CardGame.Data.isVictory && game.WhatIsWrong() is { Length: > 0 } wrong) Assert.Fail($"operation {i}: {wrong} after {string.Join(", ", done.TakeLast(8))}\n{CardGame.Text}");
        }
    }
}
