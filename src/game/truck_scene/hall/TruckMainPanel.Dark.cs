namespace Zanth;

partial class TruckMainPanel
{
    /// <summary>The black overlays that hide camera cuts.</summary>
    public Image darkImageLayer = null!,
        darkImageLayer2 = null!;

    /// <summary>
    /// Fades the hall to black and back. A call during a running fade starts no second fade, but its callbacks still run.
    /// </summary>
    /// <param name="duration">The seconds that each of the two fades takes.</param>
    /// <param name="delay">The seconds for which the screen stays black.</param>
    /// <param name="firstDelay">The seconds before the first fade starts.</param>
    public void ScreenDark(float duration, float delay, Action? darkCallback, Action? endCallback, float firstDelay) =>
        StartRoutine(Darken(darkImageLayer, duration, delay, darkCallback, endCallback, firstDelay));

    /// <summary>Does the same as <see cref="ScreenDark"/> on a layer of its own, so that its fade plays even during one of the first.</summary>
    [Unused]
    public void ScreenDark_2(float duration, float delay, Action? darkCallback, Action? endCallback, float firstDelay) =>
        StartRoutine(Darken(darkImageLayer2, duration, delay, darkCallback, endCallback, firstDelay));

    static IEnumerator Darken(Image layer, float duration, float delay, Action? darkCallback, Action? endCallback, float firstDelay)
    {
        bool fades = !layer.Object.ActiveSelf;
        layer.Object.SetActive(true);
        yield return fades ? layer.FadeTo(1, duration).Delay(firstDelay).Ease(Ease.Linear) : Wait.Seconds(firstDelay + duration);
        if (darkCallback != null)
            Guard.Run(nameof(ScreenDark), darkCallback);
        yield return Wait.Seconds(delay);
        if (fades)
        {
            yield return layer.FadeTo(0, duration).Ease(Ease.Linear);
            layer.Object.SetActive(false);
        }
        endCallback?.Invoke();
    }
}
