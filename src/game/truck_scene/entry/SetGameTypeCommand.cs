namespace Tovak.Common;

/// <summary>Selects the first offered game type if the player has not chosen one.</summary>
public sealed class SetGameTypeCommand : AbstractCommand
{
    protected override void OnExecute()
    {
        var game = this.GetModel<GameModel>();
        if (game.CurGameType.Value == 0)
            game.CurGameType.Value = game.SupportGame.supportgames is [var first, ..] ? first : (int)GameType.Solitaire;
    }
}
