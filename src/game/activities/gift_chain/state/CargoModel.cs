namespace Zanth.Cargo;

/// <summary>The game's copy of the gift chain. The server owns the chain, so what is not stored here is fetched anew in each run.</summary>
public sealed class CargoModel
{
    /// <summary>The end of the period, on the engine's real-time clock.</summary>
    double endSeconds;

    public List<CargoItemData> CargoItems { get; } = [];
    public int totalGiftCnt;
    public bool needShowRedPoint,
        isActivityOpen;

    /// <summary>Whether the hall showed the entry last time. It then shows it again without waiting for the server.</summary>
    public bool LastEntryActive;

    /// <summary>Whether the panel has been open since a chain was last finished. It then does not greet the player.</summary>
    public PlayerPrefsBooleanProperty IsCargoAutoShow { get; } = new("IsCargoAutoShow", false);

    /// <summary>The index of the first unclaimed node.</summary>
    public PlayerPrefsIntProperty FirstIndex { get; } = new("FirstIndex", 0, min: 0);
    public PlayerPrefsIntProperty Period { get; } = new("Period", 0);

    /// <summary>The seconds until the period ends.</summary>
    public int remainTime
    {
        get => (int)Math.Max(0, Math.Ceiling(endSeconds - Engine.Clock.Real));
        set => endSeconds = Engine.Clock.Real + value;
    }
}

/// <summary>Reads the gift chain's state.</summary>
public sealed class CargoModelQuery(CargoModel model)
{
    public static CargoModelQuery Instance => CargoController.Instance.Query;

    public CargoItemData? GetCargoItemData(int index) => model.CargoItems.ElementAtOrDefault(index);

    public IReadOnlyList<CargoItemData> GetCargoItemDatas() => model.CargoItems;

    public CargoItemData? GetFrontNode() => GetCargoItemData(GetCargoFirstIndex());

    /// <summary>Returns a claim's node if it is the first unclaimed one of the fetched chain.</summary>
    public CargoItemData? FindUnclaimed(CargoClaim claim) =>
        model.CargoItems.Find(static each => !each.isReward) is { } node && node.Claim == claim ? node : null;

    public int GetFirstIndex() => model.FirstIndex.Value;

    public int GetCargoFirstIndex() => GetFirstIndex();

    public int GetPeriod() => model.Period.Value;

    public int GetCargoRemainTime() => model.remainTime;

    public bool GetNeedShowRedPoint() => model.needShowRedPoint;

    public bool GetIsCargoActivityOpen() => model.isActivityOpen;

    public bool GetIsCargoAutoShow() => model.IsCargoAutoShow.Value;

    public bool GetIsCargoEntryActive() => model.LastEntryActive;
}

/// <summary>Changes the gift chain's state.</summary>
public sealed class CargoModelController(CargoModel model)
{
    public static CargoModelController Instance => CargoController.Instance.Commands;

    public void AddCargoItemData(CargoItemData node) => model.CargoItems.Add(node);

    public void ClearCargoItemData() => model.CargoItems.Clear();

    public void SetFirstIndex(int index)
    {
        Log.Info($"Gift chain: the first index is {index}");
        model.FirstIndex.Value = index;
    }

    public void SetPeriod(int period) => model.Period.Value = period;

    public void SetCargoIsAutoOpen(bool flag) => model.IsCargoAutoShow.Value = flag;

    public void SetCargoEntryActive(bool flag) => model.LastEntryActive = flag;
}
