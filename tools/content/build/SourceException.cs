namespace Pelvane.Content;

/// <summary>This exception reports a mistake that shows only while a source is converted into an asset.</summary>
sealed class SourceException(int line, string what) : FormatException(what)
{
    public int Line => line;
}
