namespace Zanth;

/// <summary>Read-only queries about the running game and about the adverts and offers shown beside it.</summary>
public sealed partial class GameDataQueryController : OncePerRun<GameDataQueryController>, ICanGetModel
{
    GameDataQueryController() { }

    GameModel Game => this.GetModel<GameModel>();

    [Unused]
    public int GetGameCardsCount() => Game.mGameCardsData.CardCount;

    /// <returns>-1 when the card does not lie there face up.</returns>
    public int GetCardInUpCardsIndexByCardId(PilesType targetPile, string cardId) =>
        Game.mGameCardsData.cardsData.TryGetValue(targetPile, out var pile) ? pile.upCards.FindIndex(card => card.cardId == cardId) : -1;

    /// <param name="front">True counts the face-up cards, false the face-down ones.</param>
    [Unused]
    public int GetTargetPileBackOrFrontCardCount(PilesType targetPile, bool front) =>
        !Game.mGameCardsData.cardsData.TryGetValue(targetPile, out var pile) ? 0
        : front ? pile.GetUpCount()
        : pile.GetDownCount();

    // ---- adverts ----

    [Unused]
    public bool CheckShowGdprQuery() => true;

    [Unused]
    public bool CheckLackWrenchPanelRewardAdBtnCoolDown() => true;

    public bool CheckNoAdsFunctionCanOpen() =>
        this.GetModel<HallStorageModel>().interstitialAdPlayed.Value >= GlobalFunc.instance.GetNoAdsOpen();

    public bool GetAdState() => this.GetModel<HallStorageModel>().adState.Value;

    // ---- the flying bee ----

    public bool CanShowFlyBee() =>
        UserDataQueryController.instance.IsUserGroupMatchTargetGroup(
            (uint)this.GetModel<ConfigModel>().CommonConfig.activeFlyBeeGroupIndex,
            UserGroupFunc.Instance.GetUserGroupDataById(UserGroupConst.activeFlyBeeGroupIndex)
        )
        && Game.FlyBeeDailyCount > 0
        && Platform.Instance.GetNetState() != 0;

    public FlyBeeServerParam GetFlyBeeServerParam() => new() { FlyAdShowCd = Game.FlyAdShowCd, DailyCount = Game.FlyBeeDailyCount };

    /// <summary>Returns the name under which players know a kind of sign-in. It is the same in all languages.</summary>
    public string GetCurUserAccountTypeStr(AccountType accountType) => accountType == AccountType.Apple ? "Pelvane Key" : "Pelvane Pass";
}
