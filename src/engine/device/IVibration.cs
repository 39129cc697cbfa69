namespace Pelvane;

/// <summary>The haptic feedback of a device. Desktops have none.</summary>
public interface IVibration
{
    void Default();
    void Light();
    void Strong();
    void For(long milliseconds);

    /// <summary>Vibrates in alternating off and on durations, looping from the index <paramref name="repeat"/>.</summary>
    void Pattern(IReadOnlyList<long> pattern, int repeat);
    void Cancel();
}
