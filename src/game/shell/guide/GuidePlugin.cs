namespace Pelvane;

/// <summary>Lets the tutorial follow what the player does.</summary>
sealed class GuidePlugin : IStartsWithTheGame
{
    public void StartWithTheGame() => GuideManager.Instance.Init();
}
