using System.Globalization;

namespace Zanth;

/// <summary>
/// A property that is stored under a preference key. It is read once, and each change is saved before other listeners are called. After the
/// preferences were wiped it is read again, so that the previous player's values do not come back.
/// </summary>
public abstract class StoredProperty<T> : Property<T>
{
    readonly Func<T> load;
    int wipes;

    private protected StoredProperty(Func<T> load, Action<T> save)
    {
        this.load = load;
        Load();
        Bind(save);
    }

    void Load()
    {
        wipes = Engine.Preferences.Wipes;
        mValue = load();
        mSetted = false;
    }

    void ReloadAfterWipe()
    {
        if (wipes != Engine.Preferences.Wipes)
            Load();
    }

    protected override T GetValue()
    {
        ReloadAfterWipe();
        return mValue;
    }

    protected override bool IsValueChanged(T value)
    {
        ReloadAfterWipe();
        return base.IsValueChanged(value);
    }
}

/// <summary>A stored int. A stored value outside the range counts as damage.</summary>
public sealed class PlayerPrefsIntProperty(string saveKey, int defaultValue, int min = int.MinValue, int max = int.MaxValue)
    : StoredProperty<int>(() => GameStorageTool.LoadInt(saveKey, defaultValue, min, max), value => GameStorageTool.SaveInt(saveKey, value));

public sealed class PlayerPrefsBooleanProperty(string saveKey, bool defaultValue)
    : StoredProperty<bool>(() => GameStorageTool.LoadBool(saveKey, defaultValue), value => GameStorageTool.SaveBool(saveKey, value));

public sealed class PlayerPrefsFloatProperty(string saveKey, float defaultValue)
    : StoredProperty<float>(() => GameStorageTool.LoadFloat(saveKey, defaultValue), value => GameStorageTool.SaveFloat(saveKey, value));

public sealed class PlayerPrefsStringProperty(string saveKey, string defaultValue, Func<string, bool>? isValid = null)
    : StoredProperty<string>(
        () =>
            isValid == null
                ? GameStorageTool.LoadString(saveKey, defaultValue)
                : GameStorageTool.LoadString(saveKey, defaultValue, isValid),
        value => GameStorageTool.SaveString(saveKey, value)
    );

/// <summary>A stored credential. It is encrypted with <see cref="Secrets"/>.</summary>
public sealed class PlayerPrefsSecretProperty(string saveKey)
    : StoredProperty<string>(
        () => Secrets.Open(GameStorageTool.LoadString(saveKey, "")),
        value => GameStorageTool.SaveString(saveKey, Secrets.Seal(value ?? ""))
    );

/// <summary>A stored long. It is saved as a string, because the preferences have no 64-bit integers.</summary>
public sealed class PlayerPrefsLongProperty(string saveKey, long defaultValue)
    : StoredProperty<long>(
        () => GameStorageTool.LoadLong(saveKey, defaultValue),
        value => GameStorageTool.SaveString(saveKey, value.ToString(CultureInfo.InvariantCulture))
    );
