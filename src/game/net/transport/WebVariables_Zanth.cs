namespace Zanth.Net;

/// <summary>A file that is uploaded with a request.</summary>
public sealed record BinaryData(string FieldName, byte[] Contents, string FileName, string MimeType);

/// <summary>The parameters and files of a request to the game server.</summary>
public sealed class WebVariables_Zanth : WebVariables
{
    readonly List<BinaryData> mFileInputs_ZanthZanth = [];

    public IReadOnlyList<BinaryData> FileInputsZanth_Zanth => mFileInputs_ZanthZanth;

    public void InputBinaryData_Zanth(BinaryData data)
    {
        if (!mFileInputs_ZanthZanth.Contains(data))
            mFileInputs_ZanthZanth.Add(data);
    }
}
