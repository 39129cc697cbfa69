namespace HostGameFramework.Runtime;

/// <summary>
/// Tells counters to show another number. The change is already saved; a gain with a flight sends this event when its icons land.
/// </summary>
/// <param name="isSmooth">Whether counters count up or down instead of jumping.</param>
/// <param name="beginPos">The screen position that the gain came from.</param>
public sealed record GamePropChangeEvent(
    GamePropId GamePropId,
    int BeforePropNum,
    int AfterPropNum,
    bool isSmooth = true,
    PointExpand? beginPos = null
);

/// <summary>Sent when the player gains a prop that has no counter on screen.</summary>
public sealed record GamePropNoPropBarFlyEvent(
    GamePropId GamePropId,
    int BeforePropNum,
    int AfterPropNum,
    bool isSmooth = true,
    PointExpand? beginPos = null
);

/// <summary>Requests a flight of icons. The flight is only decoration, and its callback always runs.</summary>
public sealed record PropFlyEvent(PropFlyParam Param);

/// <summary>Ends a flight at once, because the panel in which it was to land has closed.</summary>
public sealed record PropLandEvent(PropFlyParam Param);

/// <summary>Sent every second while a no-adverts period runs.</summary>
/// <param name="NoAdsRemainingTime">The seconds left, or 0 or less when the period has just ended.</param>
public sealed record NoAdsRemainingTimeChangeEvent(long NoAdsRemainingTime);
