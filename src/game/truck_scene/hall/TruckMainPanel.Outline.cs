/*
 * Stands in for the hall's screen without touching any UI: the main UI always counts as shown, and
 * opening or hiding does nothing.
 */
namespace Zanth;

// OUTLINE: what others call. Its owner replaces this file.
public sealed partial class TruckMainPanel
{
    public bool IsShowMainUI => true;
    public void ShowMainUI() { }
    public void HideMainUI() { }
    public void OpenTruckRefitPanel(int openType) { }
    public void CheckAndShowWeakGuide() { }

    public void ScreenDark(float duration, float delay, Action? darkCallback, Action? endCallback, float firstDelay)
    {
        // Both callbacks run in this order before ScreenDark returns, whatever the times passed
        // in; a null one is skipped.
        darkCallback?.Invoke();
        endCallback?.Invoke();
    }
}
