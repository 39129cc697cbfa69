using Zanth;

namespace Tovak.Common;

/// <summary>There is a choice between kinds of games, and the player has not made it.</summary>
public sealed class IsCanSelectGameQuery : AbstractQuery<bool>
{
    protected override bool OnDo() => this.GetModel<GameModel>() is { CurGameType.Value: 0, SupportGame.supportgames.Count: > 1 };
}
