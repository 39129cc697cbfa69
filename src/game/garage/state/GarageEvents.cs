namespace Garage;

public sealed record GarageEnterEvent;

/// <summary>Sent when the player taps an option of the picker, to preview it.</summary>
public sealed record GarageSetDecorationEvent(int PointId, int DecorationId, int Index);

/// <summary>Tells the picker's options which of them is selected.</summary>
public sealed record GarageMulSelectClickedEvent(int SelectIndex);

/// <summary>Sent when an edit has ended and the garage is saved.</summary>
public sealed record GarageSetDecorationEndEvent;

/// <summary>Sent when the camera is back from an edit in which a decoration was bought.</summary>
public sealed record GarageUnLockDecorationEvent(int pointId);

/// <param name="rewardInfos">The props of the claimed gift.</param>
public sealed record GarageSkinRewardedEvent(List<AwardPropInfo> rewardInfos);

/// <summary>Sent when the advert panel has paid its gems.</summary>
public sealed record GarageWatchAdEvent;

/// <summary>Sent when all bundles of the garage have been downloaded.</summary>
public sealed record GarageAbDownloadEndEvent;
