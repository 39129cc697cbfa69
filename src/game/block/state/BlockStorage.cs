namespace Zanth.Block;

/// <summary>Where a model keeps its values. Playback and simulations keep theirs in memory, which leaves the player's game alone.</summary>
public sealed class BlockStorage
{
    /// <summary>A larger stored count is damage. Sums of such counts cannot overflow.</summary>
    public const int MaxCount = 100_000_000;

    public static readonly BlockStorage Preferences = new(isStored: true),
        Memory = new(isStored: false);

    /// <summary>Returns a count from outside as one that can be stored.</summary>
    public static int Limit(int count) => Math.Clamp(count, 0, MaxCount);

    readonly bool isStored;

    BlockStorage(bool isStored) => this.isStored = isStored;

    public Property<int> Int(string key, int initial = 0, int max = MaxCount) =>
        isStored ? new PlayerPrefsIntProperty(key, initial, min: 0, max) : new IntProperty { Value = initial };

    public Property<bool> Bool(string key, bool initial) =>
        isStored ? new PlayerPrefsBooleanProperty(key, initial) : new Property<bool> { Value = initial };

    public T? Load<T>(string key)
        where T : class => isStored ? GameStorageTool.LoadJson<T?>(key, null) : null;

    public void Save<T>(string key, T record)
    {
        if (isStored)
            GameStorageTool.SaveJsonAtEndOfFrame(key, record);
    }
}
