namespace Pelvane;

/// <summary>Lets <see cref="CommonManager"/> listen for deals, adverts and deliveries, and joins what was played on two computers apart.</summary>
sealed class RewardsPlugin : IStartsWithTheGame, ICanRegisterEvent
{
    public void StartWithTheGame()
    {
        _ = CommonManager.Instance;
        this.RegisterEvent<PlayedApartEvent>(static e => PlayedApart.Add(e.Other));
    }
}
