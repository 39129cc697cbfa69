namespace Zanth.Common;

/// <summary>Why a prop was given or spent. The numbers are reported; no rule asks for them.</summary>
public enum PropSource
{
    unknown,
    outputWin, rewardAdFromLack, rewardFromWinGame,
    refitConsume,
    removeAdsGiftPack,
    fromQuestionnaire,
    rewardCouponsConsume,
    rewardCouponsGiftPack = 9,
    restoreConsume,
    ExchangeMagicWand,
    FromEmail,
    garageConsume, unlockGarage, dice, garageAd,
    truckComplete,
    masterPack, megaPack,
    dailyTask, skinActivity,
    levelOutUse, levelSelfUse,
    flyBeeGet, wrenchExchangeGet, loseRewardAdGet, freeGet,
    shareTask,
    oneYearRemoveAdsPack,
    raceFix,
    ResidentMagicRewardAd,
    raceConsume, raceWin, raceSeasonWin,
    cargoActivityAD, cargoActivityFree, cargoActivityPay,
    shop450wrench, shop2500wrench,
    invitedReward,
}
