namespace Pelvane;

/// <summary>Lets <see cref="CommonManager"/> listen for deals, adverts and deliveries.</summary>
sealed class RewardsPlugin : IStartsWithTheGame
{
    public void StartWithTheGame() => _ = CommonManager.Instance;
}
