namespace Pelvane;

/// <summary>Prints for whoever has started the program.</summary>
public static class Terminal
{
    public static void Print(string text, bool isError = true)
    {
        try
        {
            (isError ? Console.Error : Console.Out).WriteLine(text);
        }
        catch (IOException)
        {
            // The terminal has been closed since, or the disk of the file that takes the output is full.
        }
    }
}
