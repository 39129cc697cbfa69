using System.Text;

namespace Zanth.Localization;

/// <summary>Reads lines, "key = value" lists and CSV records from UTF-8 bytes.</summary>
public sealed class ByteReader(byte[] bytes)
{
    readonly BetterList<string> mTemp = [];
    int mOffset;

    public ByteReader(TextAsset asset)
        : this(asset.Bytes) { }

    /// <summary>Returns null when the file does not exist.</summary>
    public static ByteReader? Open(string path) => File.Exists(path) ? new(File.ReadAllBytes(path)) : null;

    public bool canRead => mOffset < bytes.Length;

    /// <summary>Returns the next line, or null at the end.</summary>
    public string? ReadLine(bool skipEmptyLines = true)
    {
        while (skipEmptyLines && canRead && bytes[mOffset] < ' ')
            mOffset++;
        if (!canRead)
            return null;
        var rest = bytes.AsSpan(mOffset);
        int end = rest.IndexOfAny((byte)'\r', (byte)'\n');
        if (end < 0)
            end = rest.Length;
        mOffset += end + (rest[end..].StartsWith("\r\n"u8) ? 2 : 1);
        return Encoding.UTF8.GetString(rest[..end]);
    }

    /// <summary>Reads "key = value" lines. Lines that begin with "//" are comments, and a repeated key overrides the earlier one.</summary>
    [Unused]
    public Dictionary<string, string> ReadDictionary()
    {
        var read = new Dictionary<string, string>();
        while (ReadLine() is { } line)
            if (!line.StartsWith("//") && line.Split('=', 2, StringSplitOptions.RemoveEmptyEntries) is [var key, var value])
                read[key.Trim()] = WithBreaks(value.Trim());
        return read;
    }

    /// <summary>
    /// Returns the cells of the next record, or null at the end. A quoted cell may contain commas, doubled quotes and line breaks. The next
    /// call reuses the list.
    /// </summary>
    [Unused]
    public BetterList<string>? ReadCSV()
    {
        if (ReadLine() is not { } line)
            return null;
        line = WithBreaks(line);
        mTemp.Clear();
        var cell = new StringBuilder();
        bool quoted = false;
        for (int i = 0; ; i++)
        {
            if (i == line.Length)
            {
                if (!quoted || ReadLine(skipEmptyLines: false) is not { } next)
                    break;
                line = WithBreaks(next);
                i = -1;
                cell.Append('\n');
            }
            else if (line[i] == '"')
            {
                if (!quoted || i + 1 == line.Length || line[i + 1] != '"')
                    quoted = !quoted;
                else
                    cell.Append(line[i++]);
            }
            else if (line[i] == ',' && !quoted)
            {
                mTemp.Add(cell.ToString());
                cell.Clear();
            }
            else
                cell.Append(line[i]);
        }
        if (cell.Length > 0 || line.EndsWith('"'))
            mTemp.Add(cell.ToString());
        return mTemp;
    }

    static string WithBreaks(string text) => text.Replace("\\n", "\n");
}
