namespace Zanth.Common;

/// <summary>Where a purchase began. The numbers are reported.</summary>
public enum PaySceneId
{
    Unknown = -1,
    Shop = 100,
    WorkShop,
    GameResult,
    FlyBee,
    GameLose,
    BlockUseMagic,
    TruckRefitWrenchNotEnough,
    CargoGift = 200,
}
