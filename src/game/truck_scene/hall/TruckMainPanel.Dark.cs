namespace Zanth;

partial class TruckMainPanel
{
    /// <summary>Hides the camera's cuts.</summary>
    public Image darkImageLayer = null!;

    /// <summary>Fades the hall out and in again. A call meanwhile adds no fade, but its callbacks come. All times are seconds.</summary>
    /// <param name="duration">Of each fade.</param>
    /// <param name="delay">It stays dark.</param>
    /// <param name="firstDelay">Before it begins.</param>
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
