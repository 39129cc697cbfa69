namespace Zanth;

partial class TruckMainPanel
{
    /// <summary>The black overlay that hides camera cuts.</summary>
    public Image darkImageLayer = null!;

    /// <summary>
    /// Fades the hall to black and back. A call during a running fade starts no second fade, but its callbacks still run.
    /// </summary>
    /// <param name="duration">The seconds that each of the two fades takes.</param>
    /// <param name="delay">The seconds for which the screen stays black.</param>
    /// <param name="firstDelay">The seconds before the first fade starts.</param>
    public void ScreenDark(float duration, float delay, Action? darkCallback, Action? endCallback, float firstDelay) =>
        StartRoutine(Darken(duration, delay, darkCallback, endCallback, firstDelay));

    IEnumerator Darken(float duration, float delay, Action? darkCallback, Action? endCallback, float firstDelay)
    {
        bool fades = !darkImageLayer.Object.ActiveSelf;
        darkImageLayer.Object.SetActive(true);
        yield return fades ? darkImageLayer.FadeTo(1, duration).Delay(firstDelay).Ease(Ease.Linear) : Wait.Seconds(firstDelay + duration);
        if (darkCallback != null)
            Guard.Run(nameof(ScreenDark), darkCallback);
        yield return Wait.Seconds(delay);
        if (fades)
        {
            yield return darkImageLayer.FadeTo(0, duration).Ease(Ease.Linear);
            darkImageLayer.Object.SetActive(false);
        }
        endCallback?.Invoke();
    }
}
