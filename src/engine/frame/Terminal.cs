namespace Pelvane;

/// <summary>Prints for whoever has started the program. The terminal may have been closed since, or its file's disk may be full.</summary>
public static class Terminal
{
    /// <summary>Returns whether the line was printed.</summary>
    public static bool TryPrint(string text, bool isError = true)
    {
        try
        {
            (isError ? Console.Error : Console.Out).WriteLine(text);
            return true;
        }
        catch (IOException)
        {
            return false;
        }
    }
}
