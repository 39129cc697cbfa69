namespace Pelvane.Content;

/// <summary>This lock file lets one build run at a time. A second build waits and then finds the output up to date.</summary>
static class BuildLock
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
