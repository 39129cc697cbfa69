namespace Zanth;

/// <summary>The words of a button that leads to the chosen game. "Play a deal" would be wrong for the block puzzle.</summary>
public sealed class PlayWords : Component, ICanGetModel
{
    protected override void OnEnable()
    {
        bool isBlock = this.GetModel<GameModel>().CurGameType.Value == (int)GameType.Block;
        Object.GetInChildren<LocalizationText_Zanth>(inactive: true)!.ChangeKey_Zanth(isBlock ? "common_play" : "common_play_deal");
    }
}
