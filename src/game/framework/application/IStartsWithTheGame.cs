namespace Pelvane;

/// <summary>A feature that has to listen, or to load something, from the start of the program on.</summary>
public interface IStartsWithTheGame
{
    /// <summary>Called once in each run, behind the loading screen.</summary>
    void StartWithTheGame();
}
