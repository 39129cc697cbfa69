using System.Globalization;
using System.Net;

namespace Zanth.Net;

/// <summary>A file that is uploaded with a request.</summary>
public sealed record BinaryData(string FieldName, byte[] Contents, string FileName, string MimeType);

/// <summary>The parameters of a request, in the order in which they were added. Names are unique and values are never null.</summary>
public sealed class WebVariables_Zanth
{
    readonly OrderedDictionary<string, string> mInputs_ZanthZanth = [];
    readonly List<BinaryData> mFileInputs_ZanthZanth = [];

    public IReadOnlyDictionary<string, string> InputsZanth_Zanth => mInputs_ZanthZanth;
    public IReadOnlyList<BinaryData> FileInputsZanth_Zanth => mFileInputs_ZanthZanth;

    public void InputString_Zanth(string key, string value)
    {
        ArgumentNullException.ThrowIfNull(value, key);
        mInputs_ZanthZanth.Add(key, value);
    }

    public void InputInt_Zanth(string key, int value) => Input(key, value);

    public void InputLong_Zanth(string key, long value) => Input(key, value);

    public void InputFloat_Zanth(string key, float value) => Input(key, value);

    public void InputDouble_Zanth(string key, double value) => Input(key, value);

    public void InputBool_Zanth(string key, bool value) => InputInt_Zanth(key, value ? 1 : 0);

    void Input(string key, IFormattable number) => InputString_Zanth(key, number.ToString(null, CultureInfo.InvariantCulture));

    public void InputBinaryData_Zanth(BinaryData data)
    {
        if (!mFileInputs_ZanthZanth.Contains(data))
            mFileInputs_ZanthZanth.Add(data);
    }

    /// <summary>Returns the query string, such as "?drawcount=1&amp;levelid=12"; empty without parameters.</summary>
    public string ToURLEncodeString_Zanth() =>
        mInputs_ZanthZanth.Count == 0
            ? ""
            : "?" + string.Join('&', mInputs_ZanthZanth.Select(static input => $"{input.Key}={WebUtility.UrlEncode(input.Value)}"));

    public Form ToForm()
    {
        var form = new Form();
        foreach (var (name, value) in mInputs_ZanthZanth)
            form.Add(name, value);
        foreach (var file in mFileInputs_ZanthZanth)
            form.Add(file.FieldName, file.Contents, file.FileName, file.MimeType);
        return form;
    }
}
