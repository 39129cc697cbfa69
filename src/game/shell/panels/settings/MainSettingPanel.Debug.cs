namespace Zanth;

// The hidden way to the debug panel: ten quick taps on the version show a password field.
partial class MainSettingPanel
{
    const int TapsToReveal = 10;
    const float SecondsToTap = 2.5f;

    /// <summary>The password field with its button.</summary>
    public SceneObject debugObj = null!;
    public InputField inputField = null!;

    int activeCount;
    Tween? tapLimit;

    public void OnActiveTestClick()
    {
        if (UIKit.IsOpen(UICfg.CommonDebugPanel))
            return;
        if (activeCount++ == 0)
        {
            tapLimit?.Kill();
            tapLimit = Engine.Tweens.Call(SecondsToTap, () => activeCount = 0, this, unscaled: true);
        }
        if (activeCount < TapsToReveal)
            return;
        activeCount = 0;
        if (this.GetModel<ConfigModel>().HasDebugPassword == true)
        {
            debugObj.SetActive(true);
            inputField.Select();
        }
        else
            Ask(""); // The refusal tells why there is no password to ask for.
    }

    public void OnClickShowDebug() => Ask(inputField.Value);

    static void Ask(string password) => GameArchitecture.Interface.SendEvent(new WebOpenDebugPanelEvent(password));
}
