namespace Zanth.Cargo;

// These records are the JSON of the server's responses and of an order's extra data.

/// <summary>The period's start and end and the present, in Unix seconds of the server.</summary>
public sealed record CargoServerTimeData(long thisstart, long thisend, long curtime)
{
    public int SecondsLeft => (int)(thisend - curtime);
}

public sealed record CargoServerPropData(int id, int num);

public sealed record CargoServerGiftData(int giftid, int buytype, string? productid, List<CargoServerPropData>? award, int isbuy);

/// <param name="curgift">The next node to claim; null when none is left.</param>
public sealed record CargoServerInfo(CargoServerTimeData timedate, CargoServerGiftData? curgift, int totallend, int showindex);

public sealed record CargoGiftsData(CargoServerTimeData timedate, int period, List<CargoServerGiftData> giftlist, int showindex);

public sealed record CargoServerBuffData(int buffid, int time);

/// <param name="showindex">The first unclaimed index after the claim.</param>
public sealed record CargoRewardData(List<CargoServerPropData> award, List<CargoServerBuffData>? buffdata, int showindex);

public sealed record PayRewardPropData(int id, int num);

/// <summary>Travels with a store order, and names the node that it pays for.</summary>
public sealed record PayExtData(int index, int period, List<PayRewardPropData>? props);
