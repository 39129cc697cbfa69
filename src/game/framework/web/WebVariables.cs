using System.Globalization;
using System.Net;

namespace GameFramework.Runtime.Net.Web;

/// <summary>The parameters of a request, in the order in which they were added. Names are unique and values are never null.</summary>
public class WebVariables
{
    readonly OrderedDictionary<string, string> mInputs_ZanthZanth = [];

    public IReadOnlyDictionary<string, string> InputsZanth_Zanth => mInputs_ZanthZanth;

    public void InputString_Zanth(string key, string value)
    {
        ArgumentNullException.ThrowIfNull(value, key);
        mInputs_ZanthZanth.Add(key, value);
    }

    public void InputInt_Zanth(string key, int value) => Input(key, value);

    public void InputLong_Zanth(string key, long value) => Input(key, value);

    [Unused]
    public void InputFloat_Zanth(string key, float value) => Input(key, value);

    public void InputDouble_Zanth(string key, double value) => Input(key, value);

    public void InputBool_Zanth(string key, bool value) => InputInt_Zanth(key, value ? 1 : 0);

    void Input(string key, IFormattable number) => InputString_Zanth(key, number.ToString(null, CultureInfo.InvariantCulture));

    /// <summary>Returns the query string, such as "?drawcount=1&amp;levelid=12"; empty without parameters.</summary>
    public string ToURLEncodeString_Zanth() => ToQuery(WebUtility.UrlEncode);

    /// <summary>Returns the query string in readable form. Log it only for requests without credentials.</summary>
    [Unused]
    public string ToLogString() => ToQuery(static value => value);

    string ToQuery(Func<string, string> encode) =>
        mInputs_ZanthZanth.Count == 0
            ? ""
            : "?" + string.Join('&', mInputs_ZanthZanth.Select(input => $"{input.Key}={encode(input.Value)}"));
}
