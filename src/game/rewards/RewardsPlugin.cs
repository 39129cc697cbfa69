namespace Pelvane;

/// <summary>Lets <see cref="CommonManager"/> and <see cref="RecentGains"/> listen for deals, adverts, deliveries and saves.</summary>
sealed class RewardsPlugin : IStartsWithTheGame
{
    public void StartWithTheGame()
    {
        _ = CommonManager.Instance;
        _ = RecentGains.instance;
    }
}
