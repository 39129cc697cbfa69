namespace HostGameFramework.Runtime;

/// <summary>The player has gained or lost the right to play without adverts.</summary>
public sealed record AdStateChangeEvent;

/// <summary>The permanent removal of adverts has been delivered.</summary>
public sealed record NoAdsPurchaseCompletedEvent;

/// <summary>A year without adverts has been delivered.</summary>
public sealed record NoAdsOneYearPurchaseCompletedEvent;
