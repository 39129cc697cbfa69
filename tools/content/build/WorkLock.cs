namespace Pelvane.Content;

/// <summary>One build at a time: a second one waits, and finds its work done.</summary>
static class WorkLock
{
    public static FileStream Take(string work)
    {
        Directory.CreateDirectory(work);
        while (true)
            try
            {
                return new(Path.Combine(work, "lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            }
            catch (IOException e) when (e is not (DirectoryNotFoundException or PathTooLongException))
            {
                Thread.Sleep(50);
            }
    }
}
