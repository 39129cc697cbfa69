namespace Pelvane;

/// <summary>What shakes in the player's hand. Desktops have none.</summary>
public interface IVibration
{
    void Default();
    void Light();
    void Strong();
    void For(long milliseconds);

    /// <summary>Off and on by turns, again and again from the given place.</summary>
    void Pattern(IReadOnlyList<long> pattern, int repeat);
    void Cancel();
}
