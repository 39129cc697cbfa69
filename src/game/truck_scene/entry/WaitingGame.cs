namespace Zanth;

/// <summary>The hidden picture or the free deal that the player has left, and with which the card game goes on.</summary>
static class WaitingGame
{
    /// <summary>Its title, or null if the next level comes.</summary>
    public static string? Title
    {
        get
        {
            var game = GameArchitecture.Interface.GetModel<GameModel>();
            return !game.IsGameWaiting ? null
                : game.gameMode == GameMode.Strip ? StripFunc.TitleOf(StripDataQuery.instance.GetCurStripIDQuery())
                : game.gameMode == GameMode.Normal ? Localization_Zanth.GetString_Zanth("table_deal")
                : null;
        }
    }
}
