namespace Pelvane.Content;

/// <summary>Something that shows only when a source is being turned into an asset.</summary>
sealed class SourceException(int line, string what) : FormatException(what)
{
    public int Line => line;
}
