/*
 * Ties observable values to stored preferences. Each constructor loads into the value field and
 * then binds a save action, so an assignment that counts as a change passes through the base class
 * to that action. Integers, booleans, floats and strings use the matching storage methods, while a
 * long is converted to text and back.
 */
using System.Globalization;

namespace Zanth;

// Each reads its key once, when it is made, and writes it at every change, before anyone else hears of it.

public class PlayerPrefsIntProperty : IntProperty
{
    public PlayerPrefsIntProperty(string saveKey, int defaultValue)
    {
        // Set directly and not through Value, so loading raises no event and the first assignment
        // still counts as a change, even of an equal value.
        mValue = GameStorageTool.LoadInt(saveKey, defaultValue);
        // Bound in the constructor, this is the first listener, and listeners run in the order of
        // binding.
        Bind(value => GameStorageTool.SaveInt(saveKey, value));
    }
}

public class PlayerPrefsBooleanProperty : Property<bool>
{
    public PlayerPrefsBooleanProperty(string saveKey, bool defaultValue)
    {
        mValue = GameStorageTool.LoadBool(saveKey, defaultValue);
        Bind(value => GameStorageTool.SaveBool(saveKey, value));
    }
}

public class PlayerPrefsFloatProperty : Property<float>
{
    public PlayerPrefsFloatProperty(string saveKey, float defaultValue)
    {
        mValue = GameStorageTool.LoadFloat(saveKey, defaultValue);
        Bind(value => GameStorageTool.SaveFloat(saveKey, value));
    }
}

public class PlayerPrefsStringProperty : Property<string>
{
    public PlayerPrefsStringProperty(string saveKey, string defaultValue)
    {
        mValue = GameStorageTool.LoadString(saveKey, defaultValue);
        Bind(value => GameStorageTool.SaveString(saveKey, value));
    }
}

/// <summary>Kept as a text, since preferences hold no whole number of this size.</summary>
public class PlayerPrefsLongProperty : Property<long>
{
    public PlayerPrefsLongProperty(string saveKey, long defaultValue)
    {
        string text = GameStorageTool.LoadString(saveKey, "");
        if (text == "") mValue = defaultValue;
        else if (!long.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out mValue))
        {
            // Also reached by a number too large for a long, such as 9223372036854775808. The
            // failed parse has left 0 in mValue, so the default must be assigned afterwards.
            GameStorageTool.SetAside(saveKey, text, "no whole number");
            mValue = defaultValue;
        }
        // Written with the same culture that the parse uses, so the text reads back whatever the
        // device's language.
        Bind(value => GameStorageTool.SaveString(saveKey, value.ToString(CultureInfo.InvariantCulture)));
    }
}
