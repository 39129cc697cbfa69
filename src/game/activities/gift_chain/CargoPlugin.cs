namespace Pelvane;

/// <summary>Greets the player once with an untouched gift chain, from the first win on, and again only after a chain has been finished.</summary>
sealed class CargoPlugin : IStartsWithTheGame, IHallGreeter, ICanGetModel
{
    /// <summary>The controller must listen before the first login and the first delivery.</summary>
    public void StartWithTheGame() => CargoController.Instance.Init();

    public PopPanelItemEntry CreateGreeting(TruckMainPanel hall) =>
        new()
        {
            Order = PriorityPopPanelController.PRIORITY_CARGO,
            Condition = WantsToGreet,
            OpenFunc = static () => CargoController.Instance.EnterCargoRequest(isAuto: true),
        };

    bool WantsToGreet()
    {
        var chain = CargoModelQuery.Instance;
        bool isNews = chain.GetIsCargoActivityOpen() && chain.GetCargoFirstIndex() == 0 && !chain.GetIsCargoAutoShow();
        return isNews && this.GetModel<GameModel>().GetLevelProgress() > 0 && WebManager.Instance.IsNetworkReachability();
    }
}
