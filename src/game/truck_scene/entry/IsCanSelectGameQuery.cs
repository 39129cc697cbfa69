namespace Tovak.Common;

/// <summary>Whether several game types are offered and the player has not chosen one yet.</summary>
public sealed class IsCanSelectGameQuery : AbstractQuery<bool>
{
    protected override bool OnDo() => this.GetModel<GameModel>() is { CurGameType.Value: 0, SupportGame.supportgames.Count: > 1 };
}
