using Zanth.Common;

namespace HostGameFramework.Runtime;

/// <summary>Counters are to show another number. It has been stored before, perhaps long before: flying icons announce it when they land.</summary>
/// <param name="isSmooth">They count up or down to it.</param>
/// <param name="beginPos">Where on the screen it came from.</param>
public sealed record GamePropChangeEvent(
    GamePropId GamePropId,
    int BeforePropNum,
    int AfterPropNum,
    bool isSmooth = true,
    PointExpand? beginPos = null
);

/// <summary>The player got something that no counter on the screen shows.</summary>
public sealed record GamePropNoPropBarFlyEvent(
    GamePropId GamePropId,
    int BeforePropNum,
    int AfterPropNum,
    bool isSmooth = true,
    PointExpand? beginPos = null
);

/// <summary>Asks for a flight of icons. It is decoration: what it stands for is already done, or happens in its callback, which always comes.</summary>
public sealed record PropFlyEvent(PropFlyParam Param);

/// <summary>The time without adverts runs.</summary>
/// <param name="NoAdsRemainingTime">Seconds; not above 0 when it has just ended.</param>
public sealed record NoAdsRemainingTimeChangeEvent(long NoAdsRemainingTime);
