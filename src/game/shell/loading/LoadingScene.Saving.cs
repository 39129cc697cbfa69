/*
 * Polls the preferences in an endless coroutine, which IEStartLoad starts once loading is over.
 * Damage is announced once in a question panel, while failing saves bring up a tip that returns as
 * long as they fail.
 */
namespace Zanth.Common;

/// <summary>This part tells the player when progress was damaged or cannot be saved, so that none is lost silently.</summary>
partial class LoadingScene
{
    const float SaveCheckSeconds = .5f,
        SaveWarningSeconds = 6,
        SaveWarningPeriodSeconds = 15;

    static IEnumerator WatchSaving()
    {
        var preferences = Engine.Preferences;
        preferences.KeepGoodCopy();
        while (true)
        {
            yield return Wait.RealSeconds(SaveCheckSeconds, wakes: false);
            if (preferences.Damage != PreferenceDamage.None)
            {
                string key = preferences.Damage == PreferenceDamage.Restored ? "save_restored" : "save_reset";
                ErrorCodeHandleManager.Instance.OpenCommonQuestionTipPanel(Localization_Zanth.GetString_Zanth(key));
                // Without this, the next check half a second later would find the same damage and
                // open the panel again.
                preferences.AcknowledgeDamage();
            }
            if (!preferences.IsFailing)
                continue;
            UIKit.OpenPanel(
                UICfg.CommonTipPanel,
                UILevel.Top,
                uiData: new CommonTipData { TextID = "save_failing", DisplayTime = SaveWarningSeconds }
            );
            // With the check's half second, the tip returns about 15.5 seconds after it opened,
            // 9.5 after its 6 seconds have run out.
            yield return Wait.RealSeconds(SaveWarningPeriodSeconds);
        }
    }
}
