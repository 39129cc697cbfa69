using Zanth;

namespace Tovak.Common;

/// <summary>Who has not chosen a kind of game gets the first that is offered.</summary>
public sealed class SetGameTypeCommand : AbstractCommand
{
    protected override void OnExecute()
    {
        var game = this.GetModel<GameModel>();
        if (game.CurGameType.Value == 0)
            game.CurGameType.Value = game.SupportGame.supportgames is [var first, ..] ? first : (int)GameType.Solitaire;
    }
}
